using Zentoria.Interface.Buttons;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class AddCurrentKanjiToListButton : BasicButton
{
    [Authored] bool _remove = false;

    protected override void ClickAction()
    {
        var picked = GetInParents<KanjiModelListDataContainer>()!;
        var kanji = GetInParents<KanjiModelReactiveDataContainer>()!.Value;
        if (_remove) picked.Remove(kanji);
        else picked.Add(kanji);
    }
}
