using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.World;

namespace Zentoria;

/// <summary>What makes an application this game: its content, what it draws, and the scene it starts with.</summary>
public static class ZentoriaGame
{
    public const string FirstScene = "title";

    public static void Start(App app, string scene = FirstScene)
    {
        var content = new ContentLibrary(ContentFolder.Find(), typeof(ZentoriaGame).Assembly);
        app.Services.Add(content);
        app.Services.Add<ISceneSource>(content);
        app.Steps.Add(FramePhase.Draw, DrawWorld);
        app.Scenes.LoadNow(scene, SceneLoadMode.Single);
    }

    static void DrawWorld()
    {
        var screen = App.Current.Services.Get<IScreen>();
        if (screen.Canvas is { } canvas) WorldSystem.Instance.Draw(canvas, screen.Size);
    }
}
