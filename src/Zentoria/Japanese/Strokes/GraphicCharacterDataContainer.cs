namespace Zentoria.Japanese.Strokes;

/// <summary>One displayer of the drawer: the strokes it shows, and whether with their control points.</summary>
public sealed class GraphicCharacterDataContainer : Component
{
    [Authored] int _index;

    readonly ObservableValue<CharacterStrokes?> _characterStrokes = new();
    readonly ObservableValue<bool> _controlPointsEnabled = new();

    /// <summary>Displayers are animated in this order, from 0.</summary>
    public int Index => _index;

    public ReadOnlyValue<CharacterStrokes?> CharacterStrokes => _characterStrokes;
    public ReadOnlyValue<bool> ControlPointsEnabled => _controlPointsEnabled;

    public void SetCharacter(CharacterStrokes? strokes) => _characterStrokes.SetValue(strokes);

    public void ShowControlPoints(bool show) => _controlPointsEnabled.SetValue(show);
}
