using Zentoria.Interface.Buttons;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>Chooses the kana of the container above it to be practised.</summary>
public sealed class KanaCalligraphyButton : BasicButton
{
    [Authored] CalligraphyCharactersReactiveVariable _characters = null!;

    protected override void ClickAction()
    {
        if (GetInParents<KanaDataContainer>()!.Value is { } kana) _characters.SetValue(CalligraphyCharactersWithIndex.FromKana([kana], 0));
    }
}
