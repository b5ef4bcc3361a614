using R3;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Interface.TextAnimation;
using Zentoria.Interface.Typewriter;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Texts;

/// <summary>A typewriter with an animator, and what it said.</summary>
sealed class TyperStage : IDisposable
{
    public TyperStage(string rect = "center 900 200")
    {
        Object = RectObjects.Create("Text", rect);
        Text = Object.AddComponent<Text>();
        Text.Overflow = TextOverflow.Page;
        Typer = Object.AddComponent<TextTyper>().With("animation", Asset<TextTyperAnimation>("text-animations/typing"));
        Animator = Object.AddComponent<TextAnimator>().With("animationLibrary", Asset<TextAnimationLibrary>("text-animations/all"));
        Game.App.Scenes.Active.Add(Object);
        Typer.OnStartTyping.Subscribe(_ => Said.Add("start"));
        Typer.OnPageTyped.Subscribe(page => Said.Add($"page {page}"));
        Typer.OnFullTextTyped.Subscribe(_ => Said.Add("end"));
    }

    public TextGame Game { get; } = new();
    public SceneObject Object { get; }
    public Text Text { get; }
    public TextTyper Typer { get; }
    public TextAnimator Animator { get; }
    public List<string> Said { get; } = [];

    /// <summary>What can be seen at this moment, faintly or not.</summary>
    public string Seen
    {
        get
        {
            var layout = Text.Layout;
            var seen = "";
            foreach (var character in layout.Characters)
                if (character.IsVisible && layout.Mesh.Colors[character.VertexIndex].Alpha > 0) seen += character.Character;
            return seen;
        }
    }

    public void Seconds(double seconds) => Game.Frames((int)Math.Round(seconds * 60));

    public void Dispose() => Game.Dispose();
}
