using System.Diagnostics;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Toolkit;

/// <summary>An application whose whole content a test writes itself.</summary>
sealed class AuthoredGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zentoria-content-").FullName;

    public AuthoredGame()
    {
        App.PrepareForTest();
        AudioOutput.Start(new SilentAudioDevice());
        Content = new ContentLibrary(folder, typeof(GameText).Assembly, SpareBlocks.Assembly, typeof(AuthoredGame).Assembly);
        App.Services.Add(Content);
        App.Services.Add<ISceneSource>(Content);
    }

    public App App { get; } = new();
    public ContentLibrary Content { get; }

    /// <param name="path">Below the content folder, with extension.</param>
    public void Write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public void WriteAssets(string name, string assets) => Write($"assets/{name}.xml", $"<Assets>{assets}</Assets>");

    /// <summary>An object as a template has it, awake in the active scene.</summary>
    public SceneObject Add(string name, string inside)
    {
        Write($"templates/{name}.xml", $"""<Template><Object name="{name}">{inside}</Object></Template>""");
        var made = SceneObject.Instantiate(Content.Get<Template>(name));
        if (Content.Problems.Count > 0) throw Content.Problems[0];
        return made;
    }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) App.RunFrame(1 / 60.0);
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds * 60));

    /// <summary>Plays on until it is so. What other threads read may take its time.</summary>
    public void Until(Func<bool> condition)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 60) throw new TimeoutException("It never came to be so.");
            Frames();
            Thread.Yield();
        }
    }

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(folder, true);
    }
}
