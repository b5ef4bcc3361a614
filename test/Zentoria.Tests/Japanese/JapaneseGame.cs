using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Japanese;

/// <summary>An application with the game's content, without a window.</summary>
sealed class JapaneseGame : IDisposable
{
    public JapaneseGame()
    {
        App.AddTestServices();
        Content = new ContentLibrary(ContentFolder.Find(), typeof(Kana).Assembly, typeof(App).Assembly);
        App.Services.Add(Content);
    }

    public App App { get; } = new();
    public ContentLibrary Content { get; }

    /// <summary>An object with these components, awake.</summary>
    public SceneObject Add(string name, params Component[] components)
    {
        var one = new SceneObject(name);
        foreach (var component in components) one.AddComponent(component);
        App.Scenes.Active.Add(one);
        return one;
    }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) App.RunFrame(1 / 60.0);
    }

    public void Dispose() => App.Dispose();
}
