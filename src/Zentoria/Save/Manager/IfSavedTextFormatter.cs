using Zentoria.Toolkit.Texts;

namespace Zentoria.Save.Manager;

/// <summary>For texts that promise that everything is saved: another one stands there while the disk refuses it.</summary>
public sealed class IfSavedTextFormatter : TextFormatter
{
    [Authored] GameText _otherwise = new();

    public override string ProcessString(string originalString) => SaveManager.Instance is { IsEverythingSaved: false } ? _otherwise : originalString;
}
