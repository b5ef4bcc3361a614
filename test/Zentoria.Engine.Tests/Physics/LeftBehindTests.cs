using System.Numerics;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Physics;

/// <summary>What is gone stands in nobody's way.</summary>
public sealed class LeftBehindTests : IDisposable
{
    sealed class OnDisable : Component
    {
        public Action? Do { get; init; }

        protected override void OnDisabled() => Do?.Invoke();
    }

    readonly App app = new();
    readonly SceneObject place = new("place");
    readonly SceneObject wall;

    public LeftBehindTests()
    {
        wall = place.AddChild("wall");
        wall.AddComponent(new CircleCollider());
    }

    public void Dispose() => app.Dispose();

    /// <summary>As a map does with its walls, which it makes anew when it wakes.</summary>
    [Fact]
    public void WhatIsDestroyedWhileThePlaceFallsAsleep()
    {
        place.AddComponent(new OnDisable { Do = wall.DestroyNow });
        app.Scenes.Active.Add(place);
        app.RunFrame(.02);
        place.Active = false;
        Assert.Equal(0, Count());
    }

    /// <summary>As a walk does that ends with its place: who walked is solid again.</summary>
    [Fact]
    public void WhatWakesOnceMoreWhileThePlaceEnds()
    {
        place.AddChild("walk").AddComponent(new OnDisable
        {
            Do = () =>
            {
                var collider = wall.Get<Collider>()!;
                collider.Enabled = false;
                collider.Enabled = true;
            },
        });
        app.Scenes.Active.Add(place);
        app.RunFrame(.02);
        place.DestroyNow();
        Assert.Equal(0, Count());
    }

    static int Count()
    {
        var found = new List<Collider>();
        PhysicsSystem.Current.OverlapCircle(Vector2.Zero, 10, LayerMask.All, found);
        return found.Count;
    }
}
