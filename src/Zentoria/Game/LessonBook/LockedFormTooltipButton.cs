using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Game.Places;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Lessons.Views;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.LessonBook;

/// <summary>Says who teaches a form that is not learnt yet, and where, once the player has been there.</summary>
public sealed class LockedFormTooltipButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] GameText _text = new();
    [Authored] GameText _textBeforeThePlaceIsFound = new();
    [Authored] UnlockableConjugationFormArrayData _forms = null!;
    [Authored] LocationDataList _places = null!;
    [Authored] LocationSaveDataHolder _found = null!;

    protected override void ClickAction()
    {
        if (GetInParents<ConjugatedEntryDataContainer>()!.Value is { } entry)
            TooltipManager.Instance?.Create(_tooltip).SetTitle(entry.Form.FullTextOf(entry.Type)).SetText(GetText(_forms.GetConjugationForm(entry)))
                .SetTag(ConjugationEntryTooltipButton.TooltipTag).Show();
    }

    string GetText(UnlockableConjugationForm? form)
    {
        foreach (var place in _places.Value.Where(_found.IsLocationFound))
            if (place.Lessons.OfType<ConjugationLessonData>().FirstOrDefault(x => x.Forms.Contains(form)) is { NPC.DisplayName: var teacher })
                return _text.ToString().Replace("#VALUE", teacher.ToString().RemoveAllLinks()).Replace("#PLACE", place.GetLocationName(allowSuffix: false));
        return _textBeforeThePlaceIsFound.ToString();
    }
}
