namespace Zentoria.Japanese.Strokes;

/// <summary>One displayer of the drawer: the strokes it shows, and whether with their control points.</summary>
public sealed class GraphicCharacterDataContainer : Component
{
    [Authored] int _index;

    readonly ObservableValue<CharacterStrokes?> characterStrokes = new();
    readonly ObservableValue<bool> controlPointsEnabled = new();

    /// <summary>Displayers are animated in this order, from 0.</summary>
    public int Index => _index;

    public ReadOnlyValue<CharacterStrokes?> CharacterStrokes => characterStrokes;
    public ReadOnlyValue<bool> ControlPointsEnabled => controlPointsEnabled;

    public void SetCharacter(CharacterStrokes? strokes) => characterStrokes.SetValue(strokes);

    public void ShowControlPoints(bool show) => controlPointsEnabled.SetValue(show);
}
