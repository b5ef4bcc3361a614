using System.Diagnostics;
using System.Numerics;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.Testing;

/// <summary>
/// The real game without a window: it draws into a picture, keeps its files in memory, sounds in silence and is played by
/// a script. A test reads like play.
/// </summary>
public sealed class TestGame : TestStage
{
    static readonly TimeSpan longestLoad = TimeSpan.FromMinutes(1);

    // Pictures are the same in every game, and making them takes longer than most tests.
    static readonly Lazy<ArtLibrary> drawings = new(ArtLibrary.OfGame);
    static readonly Lazy<PersonSprites> people = new(static () => PersonSprites.Of(drawings.Value));

    /// <param name="prepare">What has to stand before the game starts, such as its settings.</param>
    public TestGame(string scene = "empty", int width = 1280, int height = 720, Action<App>? prepare = null) : base(width, height)
    {
        if (TestApps.IsInTest) (ArtLibrary.Instance, PersonSprites.Instance) = (drawings.Value, people.Value);
        AudioLibrary.Current = new AudioLibrary(Path.Combine(ContentFolder.Find(), "audio"), AudioLoading.AtOnce);
        AudioOutput.Start(Sounds);
        prepare?.Invoke(App);
        ZentoriaGame.Start(App, scene);
        Frames(2);
    }

    /// <summary>For whoever looks at all that one game holds. Drawings stay those of all.</summary>
    public static void ShareNothing(App app)
    {
        app.Services.Add(new FilesRead());
        PersonSprites.Instance = PersonSprites.Of(ArtLibrary.Instance);
    }

    public SoundLog Sounds { get; } = new();

    /// <summary>What gamepad and keyboard have chosen.</summary>
    public RectTransform? Chosen => App.Scenes.FindComponents<BaseUINavigationTarget>().Find(static x => x.IsSelected.Value)?.RectTransform;

    /// <summary>No scene is being loaded or still covered.</summary>
    public bool IsShown => SceneLoader.Instance is not { IsBusy: true };

    /// <summary>Plays on until something is so; fails when it takes longer than the game would let a player wait.</summary>
    public void Until(Func<bool> condition, double seconds = 10)
    {
        var clock = Stopwatch.StartNew();
        // Scenes load on other threads, in real time; frames that nobody sees are over long before.
        for (var left = seconds; !condition(); left -= IsShown ? frame : 0)
        {
            if (left < 0 || !IsShown && clock.Elapsed > longestLoad) throw new TimeoutException($"It is still not so after {seconds} seconds of play.");
            Frames(1);
            if (IsShown) Thread.Yield();
            else Thread.Sleep(1);
        }
    }

    /// <summary>Clicks the middle of the interface object with this name.</summary>
    public void Click(string name) => Click(PlaceOf(name));

    public void Tap(Key key)
    {
        Devices.Tap(key);
        Frames(2);
    }

    public void Hold(Key key, double seconds)
    {
        Devices.Press(key);
        Seconds(seconds);
        Devices.Release(key);
        Frames(1);
    }

    /// <summary>The first active object of this name, or the first below another: <c>Popup/Confirm</c>.</summary>
    public SceneObject Find(string name) => FindOrNone(name)
        ?? throw new InvalidOperationException(
            $"Nothing visible is called '{name}'. There is: {string.Join(", ", Visible().Select(x => x.Name).Distinct().Take(80))}");

    public SceneObject? FindOrNone(string name)
    {
        var steps = name.Split('/');
        return Visible().FirstOrDefault(x => x.Name == steps[^1] && (steps.Length == 1 || HasAbove(x, steps[^2])));
    }

    public T Get<T>(string name) where T : class => Find(name).GetInChildren<T>()
        ?? throw new InvalidOperationException($"'{name}' has no {typeof(T).Name}.");

    /// <summary>Drawing takes most of the time, and hardly a test looks at more than single pictures.</summary>
    public bool IsDrawn { get => Screen.IsSeen; set => Screen.IsSeen = value; }

    public void Resize(int width, int height)
    {
        Screen.Resize(width, height);
        Frames(2);
    }

    public void Focus(bool hasFocus)
    {
        Screen.Focus(hasFocus);
        Frames(1);
    }

    public override void Dispose()
    {
        base.Dispose();
        Faults.CheckEnd();
    }

    Vector2 PlaceOf(string name)
    {
        var place = Find(name).Transform as RectTransform ?? throw new InvalidOperationException($"'{name}' is no part of the interface.");
        return place.ToScreen(place.Rect.Center);
    }

    public IEnumerable<SceneObject> Visible() =>
        App.Scenes.Loaded.Append(App.Scenes.Persistent).SelectMany(x => x.Roots).SelectMany(Below);

    static IEnumerable<SceneObject> Below(SceneObject root)
    {
        var open = new Stack<SceneObject>([root]);
        while (open.TryPop(out var at))
        {
            if (at is not { Active: true, IsDestroyed: false }) continue;
            yield return at;
            for (var i = at.Children.Count - 1; i >= 0; i--) open.Push(at.Children[i]);
        }
    }

    static bool HasAbove(SceneObject at, string name)
    {
        for (var above = at.Parent; above is not null; above = above.Parent)
            if (above.Name == name) return true;
        return false;
    }
}
