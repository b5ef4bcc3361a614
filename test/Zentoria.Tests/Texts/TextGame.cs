using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Localization;

namespace Zentoria.Tests.Texts;

/// <summary>An application with the game's own content, to which a test may add.</summary>
sealed class TextGame : IDisposable
{
    public TextGame(string systemLanguage = "en-US")
    {
        App.PrepareForTest();
        App.Services.Add<ILocale>(new TestLocale(systemLanguage));
        AudioLibrary.Current = new AudioLibrary(Path.Combine(ContentFolder.Find(), "audio"), AudioLoading.AtOnce);
        App.Services.Add(Content = new ContentLibrary(ContentFolder.Find(), typeof(Language).Assembly, SpareBlocks.Assembly));
    }

    public App App { get; } = new();
    public ContentLibrary Content { get; }

    public LocalizationManager StartLocalization() => SceneObject.Instantiate(Content.Get<Template>("managers/texts")).Get<LocalizationManager>()!;

    public void Frames(int count = 1, double seconds = 1 / 60d)
    {
        for (var i = 0; i < count; i++) App.RunFrame(seconds);
    }

    public void Dispose() => App.Dispose();
}
