/*
 * Holds the authored text of a speech bubble and hands it out through IHasText.
 */
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Bubbles;

public sealed class TextBubbleDialogue : BubbleDialogue, IHasText
{
    [Authored] string _text = "";

    public string GetText() => _text;
}
