using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>The outlines of a displayer's strokes, ready to be filled.</summary>
public sealed class GraphicCharacterView : Component
{
    readonly List<SKPath> paths = [];

    public IReadOnlyList<SKPath> Paths => paths;

    protected override void OnCreated() => GetInParents<GraphicCharacterDataContainer>()!.CharacterStrokes.Subscribe(Draw).AddTo(this);

    protected override void OnDestroyed() => Clear();

    public void Draw(CharacterStrokes? character)
    {
        Clear();
        if (character is null) return;
        foreach (var stroke in character.strokes) paths.Add(SKPath.ParseSvgPathData(stroke));
    }

    void Clear()
    {
        foreach (var path in paths) path.Dispose();
        paths.Clear();
    }
}
