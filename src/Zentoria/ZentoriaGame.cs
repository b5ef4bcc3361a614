using Zentoria.Interface.Transitions;
using Zentoria.Toolkit.Display;
using Zentoria.World.Maps;

namespace Zentoria;

/// <summary>What makes an application this game: its content and the scene it starts with.</summary>
public static class ZentoriaGame
{
    public const string FirstScene = "title";

    public static void Start(App app, string scene = FirstScene)
    {
        AddContent(app);
        app.Scenes.LoadNow(scene, SceneLoadMode.Single);
    }

    public static void AddContent(App app)
    {
        var content = new ContentLibrary(ContentFolder.Find(), typeof(ZentoriaGame).Assembly);
        app.Services.Add(content);
        app.Services.Add<ISceneSource>(new WorldScenes(content));
        app.Services.Add(new ScreenCover(static () => ScreenFader.Instance?.FadeOutAndFadeIn()));
    }
}
