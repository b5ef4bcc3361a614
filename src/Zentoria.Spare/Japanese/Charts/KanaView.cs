using Zentoria.Interface.Texts;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Charts;

/// <summary>The kana, if wished in the colour of its script and with a sign of what a click does.</summary>
public sealed class KanaView : KanaRelatedText
{
    [Authored] bool _withSpeaker;
    [Authored] bool _withCalligraphy;
    [Authored] bool _withColor;

    protected override string GetText(Kana kana)
    {
        var tint = _withColor ? kana.GetScriptColor() : GetColor();
        var text = kana.Value;
        if (_withCalligraphy) text = text.WithCalligraphy(tint);
        else if (_withSpeaker) text = text.WithSpeaker(tint);
        return _withColor ? text.Color(tint) : text;
    }
}
