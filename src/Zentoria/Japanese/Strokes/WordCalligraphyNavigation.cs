using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Japanese.Strokes;

/// <summary>Goes to the character after or before the present one.</summary>
public sealed class WordCalligraphyNavigationButton : BasicButton
{
    [Authored] bool _isNext;

    WordCalligraphyDataContainer _data = null!;

    protected override void OnCreated() => _data = GetInParents<WordCalligraphyDataContainer>()!;

    protected override void ClickAction()
    {
        if (_isNext) _data.GoToNextCharacter();
        else _data.GoToPreviousCharacter();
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

    WordCalligraphyDataContainer _data = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        _data = GetInParents<WordCalligraphyDataContainer>()!;
    }

    protected override void OnStart()
    {
        SetText(GetText());
        _data.JapaneseCharacters.CountValue.CombineLatest(_data.Index, static (count, index) => (count, index))
            .EndOfFrame().Subscribe(_ => SetText(GetText())).AddTo(this);
    }

    string GetText() => _data.JapaneseCharacters.Count < 2 ? "" : _data.GetCharacter(_isNext ? 1 : -1).Value;
}
