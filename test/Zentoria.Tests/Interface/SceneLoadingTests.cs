/*
 * Checks the scene loader and the loader of additional scenes: what is shown during a load, which
 * calls are refused, and which scene is awake afterwards. The constructor writes the three display
 * templates and four scenes, starts in town and records the loader's events in a list. A load runs
 * over many frames, so the tests start one and then step the game until a condition holds. The
 * loaders are reached through their static instances, and what they hold carries over from call to
 * call within a test.
 */
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Transitions;
using Zentoria.Tests.Toolkit;
using Zentoria.Toolkit.Display;

namespace Zentoria.Tests.Interface;

public sealed class SceneLoadingTests : IDisposable
{
    readonly AuthoredGame game = new();
    readonly List<string> told = [];

    public SceneLoadingTests()
    {
        // The content starts inactive, so the screen counts as visible only after the loader has
        // shown it.
        game.Write("templates/Singletons/LoadingScreen.xml", """
            <Template><Object name="Loading"><LoadingScreen content="#Content" /><Object name="Content" active="false" /></Object></Template>
            """);
        game.Write("templates/Singletons/ScreenFader.xml", """
            <Template><Object name="Fader" rect="fill"><ScreenFader fadeAnimator="#Fader" /><CanvasGroup alpha="0" /><FadeAnimator /></Object></Template>
            """);
        game.Write("templates/Singletons/ScreenTransitionAnimator.xml", """
            <Template><Object name="Transition"><ScreenTransitionAnimator duration="0.5" object="#Panel" /><Object name="Panel" rect="fill" active="false" /></Object></Template>
            """);
        // Each scene has one active and one inactive root. The inactive one must stay so when its
        // scene wakes, or Awake would read "road road secret" instead of "road".
        foreach (var scene in new[] { "town", "road", "inn", "lesson" })
            game.Write($"scenes/{scene}.xml", $"""<Scene><Object name="{scene}" /><Object name="{scene} secret" active="false" /></Scene>""");
        // Town is loaded before the subscriptions are made, so its own loading does not appear in
        // the list.
        game.App.Scenes.LoadNow("town", SceneLoadMode.Single);
        Loader.OnSceneLoadingStarted.Subscribe(x => told.Add($"{x} begins"));
        Loader.OnSceneLoaded.Subscribe(x => told.Add($"{x} loaded"));
        Loader.OnSceneUnloaded.Subscribe(x => told.Add($"{x} unloaded"));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The instance is looked up at each use and not kept, so the helpers follow whichever game is
    /// current.
    /// </summary>
    static SceneLoader Loader => SceneLoader.Instance!;
    static AdditionalSceneLoader Additional => AdditionalSceneLoader.Instance;
    /// <summary>
    /// The fader's opacity: 0 leaves the picture clear, 1 covers it fully.
    /// </summary>
    static float Darkness => ScreenFader.Instance!.Get<CanvasGroup>()!.Alpha;

    /// <summary>The scenes with something awake in them.</summary>
    string Awake => string.Join(" ", game.App.Scenes.Loaded.SelectMany(static x => x.Roots).Where(static x => x.Active).Select(static x => x.Name));

    /// <summary>
    /// The screen appears only after about 0.3 seconds and then holds the new scene back until more
    /// than 3.5 seconds have passed since the start. It is still up when road wakes and goes once
    /// the loader is idle.
    /// </summary>
    [Fact]
    public void TheLoadingScreenStaysLongEnoughToBeRead()
    {
        var progress = new List<float>();
        Loader.LoadingProgress.Changes.Subscribe(progress.Add);
        Load("road");
        game.Frames();
        // This call comes while road is still loading and is dropped without an exception, so inn
        // is missing from the recorded events.
        Load("inn");
        Until(() => LoadingScreen.Instance!.IsVisible());
        var shown = game.App.Time.Time;
        Until(() => Awake == "road");
        Assert.True(game.App.Time.Time > 3.5);
        Assert.True(LoadingScreen.Instance!.IsVisible());
        Until(() => !Loader.IsBusy);
        Assert.False(LoadingScreen.Instance!.IsVisible());
        Assert.InRange(shown, 0.3, 0.4);
        Assert.Equal(["road begins", "road loaded"], told);
        // Progress ends by going back to 0, ready for the next load.
        Assert.Equal([0.81f, 1, 0], progress.Select(static x => MathF.Round(x, 2)));
        game.Seconds(0.3);
        Assert.Equal(0, Darkness);
    }

    /// <summary>
    /// The darkness is noted at the moment the scene counts as loaded and read again when it wakes.
    /// Both must be 1, so that the change is hidden, and it must be back at 0 within 0.3 seconds of
    /// the loader falling idle.
    /// </summary>
    [Fact]
    public void AFadeCoversTheChange()
    {
        Load("road", LoadingType.Fading);
        var darkness = 0f;
        Loader.OnSceneLoaded.Subscribe(_ => darkness = Darkness);
        Until(() => Awake == "road");
        Assert.Equal(1, Darkness);
        Until(() => !Loader.IsBusy);
        game.Seconds(0.3);
        Assert.Equal((1, 0), (darkness, Darkness));
    }

    /// <summary>
    /// The load stands still while the task is open, here for two seconds. A task that ends in an
    /// exception releases it just like one that succeeds.
    /// </summary>
    [Fact]
    public void ALoadWaitsForItsTaskEvenIfThatFails()
    {
        var fonts = new TaskCompletionSource();
        Loader.LoadScene("road", LoadingType.None, SceneLoadMode.Single, false, false, waitForBeforeLoading: fonts.Task);
        game.Seconds(2);
        Assert.Equal("town", Awake);
        fonts.SetException(new IOException());
        Until(() => Awake == "road");
    }

    [Theory]
    [InlineData("", "Scene path is empty.")]
    [InlineData("nowhere", "There is no scene 'nowhere'")]
    public void AWrongPathIsRefusedAndTheLoaderGoesOn(string path, string reason)
    {
        // The path is checked within the call itself, so the exception reaches the caller before
        // any loading begins and the loader stays free for the next load.
        Assert.StartsWith(reason, Assert.Throws<ArgumentException>(() => Load(path)).Message);
        Load("road", LoadingType.None);
        Until(() => Awake == "road");
    }

    /// <summary>
    /// Both preloaded scenes stay asleep for a whole second while town remains awake. Wanting inn
    /// wakes it and also drops road, which was preloaded and not used, so a single scene is left
    /// loaded.
    /// </summary>
    [Fact]
    public void APreloadedSceneOnlyWakesWhenItIsWanted()
    {
        Loader.PreloadScene("road");
        Loader.PreloadScene("inn");
        game.Seconds(1);
        Assert.Equal("town", Awake);
        Load("inn", LoadingType.None);
        Until(() => !Loader.IsBusy);
        game.Seconds(1);
        Assert.Equal("inn", Awake);
        Assert.Equal(["inn"], game.App.Scenes.Loaded.Select(static x => x.Path));
    }

    /// <summary>
    /// While lesson is being opened, the request for inn is refused, yet its subscriber is answered
    /// at once so that a caller is not left waiting. That is the single answer counted before a
    /// frame has run; the second comes when lesson is open.
    /// </summary>
    [Fact]
    public void AnAdditionalSceneLetsThePresentOneSleep()
    {
        var answers = 0;
        Additional.LoadAdditionalScene("lesson", false, false).Subscribe(_ => answers++);
        Additional.LoadAdditionalScene("inn", false, false).Subscribe(_ => answers++);
        Assert.Equal(1, answers);
        Until(() => answers == 2);
        Assert.Equal("lesson", Awake);
        Until(() => !Loader.IsBusy);

        Additional.UnloadCurrentAdditionalScene(false, false).Subscribe(_ => answers++);
        // Unloading lesson wakes town again, which had been asleep and not unloaded.
        Until(() => answers == 3);
        Assert.Equal("town", Awake);
        Assert.False(Additional.IsAnySceneToUnload());
    }

    /// <summary>
    /// A single load takes the additional scene away along with the rest, so the additional loader
    /// must no longer count it as open. Otherwise the second opening of lesson at the end could not
    /// work.
    /// </summary>
    [Fact]
    public void TravellingAwayForgetsTheAdditionalScene()
    {
        Additional.LoadAdditionalScene("lesson", false, false);
        Until(() => !Loader.IsBusy && Awake == "lesson");
        Load("road", LoadingType.None);
        Until(() => !Loader.IsBusy);
        Assert.False(Additional.IsAnySceneToUnload());
        Assert.Empty(Census.Take(game.App, game).Gone);
        Additional.LoadAdditionalScene("lesson", false, false);
        Until(() => !Loader.IsBusy);
        Assert.Equal("lesson", Awake);
    }

    /// <summary>
    /// The refusal is answered within the call, before a frame has run, and leaves nothing behind
    /// to unload; the journey to road carries on undisturbed.
    /// </summary>
    [Fact]
    public void ABusyLoaderOpensNoAdditionalScene()
    {
        Load("road", LoadingType.None);
        var isAnswered = false;
        Additional.LoadAdditionalScene("lesson", false, false).Subscribe(_ => isAnswered = true);
        Assert.True(isAnswered);
        Until(() => !Loader.IsBusy);
        Assert.Equal("road", Awake);
        Assert.False(Additional.IsAnySceneToUnload());
    }

    [Fact]
    public void TheLoadingScreenOfTheGame()
    {
        // This second game brings its own loading screen and the title scene, which is not among
        // the four written above. It is disposed at the end of the test, before the small game of
        // the constructor.
        using var played = new TestGame();
        Load("title");
        played.Seconds(3);
        played.Screenshot("loading");
        Assert.NotNull(played.Find("Bar"));
        played.Until(() => !Loader.IsBusy);
    }

    static void Load(string path, LoadingType type = LoadingType.LoadingScreen) => Loader.LoadScene(path, type, SceneLoadMode.Single, false, false);

    void Until(Func<bool> condition) => game.Until(condition);
}
