using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Japanese.Strokes;

/// <summary>Goes to the character after or before the present one.</summary>
public sealed class WordCalligraphyNavigationButton : BasicButton, IQuickClickHandler
{
    [Authored] bool _isNext;

    WordCalligraphyDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<WordCalligraphyDataContainer>()!;

    protected override void ClickAction()
    {
        if (_isNext) data.GoToNextCharacter();
        else data.GoToPreviousCharacter();
    }
}

/// <summary>Shows the way to other characters where there are any.</summary>
public sealed class WordCalligraphyNavigationDisplayer : WidgetWithContent
{
    protected override void OnCreated() =>
        GetInParents<WordCalligraphyDataContainer>()!.JapaneseCharacters.CountValue.EndOfFrame().Subscribe(x => Show(x > 1)).AddTo(this);
}

/// <summary>Names the character that the button beside it leads to.</summary>
public sealed class WordCalligraphyNavigationText : BasicText
{
    [Authored] bool _isNext;

    WordCalligraphyDataContainer data = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        data = GetInParents<WordCalligraphyDataContainer>()!;
    }

    protected override void OnStart()
    {
        SetText(GetText());
        data.JapaneseCharacters.CountValue.CombineLatest(data.Index, static (count, index) => (count, index))
            .EndOfFrame().Subscribe(_ => SetText(GetText())).AddTo(this);
    }

    string GetText() => data.JapaneseCharacters.Count < 2 ? "" : data.GetCharacter(_isNext ? 1 : -1).Value;
}
