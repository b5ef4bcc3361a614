/*
 * Checks that a NullReferenceException in a component's callback is logged once, and that the log
 * names the missing neighbour when a failed lookup is behind it. The test registers itself as the
 * log listener, so the message lands in heard. Socket is the neighbour that three of the
 * components look for and no object carries.
 */
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Scenes;

public sealed class MissingNeighbourTests : ILogListener
{
    /// <summary>
    /// xUnit makes a new instance for each case, so messages do not add up across cases.
    /// </summary>
    readonly List<string> heard = [];

    void ILogListener.Hear(LogMessage message) => heard.Add(message.Text);

    [Theory]
    [InlineData(typeof(Asking), "there is no Socket on its object or above it. ")]
    [InlineData(typeof(Keeping), "there is no Socket on its object or above it. ")]
    [InlineData(typeof(Alone), "there is no Socket on its object. ")]
    [InlineData(typeof(Careless), "")]
    public void IsNamedInTheLog(Type lamp, string named)
    {
        using var app = new App();
        app.Services.Add<ILogListener>(this);
        var room = new SceneObject("room");
        room.AddChild("table").AddComponent((Component)Activator.CreateInstance(lamp)!);
        app.Scenes.Active.Add(room);
        app.RunFrame(.01);
        Assert.Contains($": {named}System.NullReferenceException", Assert.Single(heard));
    }

    sealed class Socket : Component
    {
        public int Volts { get; set; } = 100;
    }

    sealed class Asking : Component
    {
        protected override void OnFrame() => GetInParents<Socket>()!.Volts++;
    }

    /// <summary>
    /// The lookup fails in OnCreated, but the null is first used in OnFrame; the log must still
    /// name Socket.
    /// </summary>
    sealed class Keeping : Component
    {
        Socket socket = null!;

        protected override void OnCreated() => socket = GetInParents<Socket>()!;
        protected override void OnFrame() => socket.Volts++;
    }

    sealed class Alone : Component
    {
        protected override void OnFrame() => Get<Socket>()!.Volts++;
    }

    /// <summary>
    /// Its lookup succeeds, as it finds this very component. The null is a plain field, so no
    /// neighbour may be named.
    /// </summary>
    sealed class Careless : Component
    {
        readonly string? nothing = null;

        protected override void OnFrame() => Get<Careless>()!.nothing!.ToString();
    }
}
