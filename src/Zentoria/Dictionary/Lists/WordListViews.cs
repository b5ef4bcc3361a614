using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Text;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Lists;

/// <summary>A row for each word of the list above it.</summary>
public sealed class WordListView : Component
{
    protected override void OnCreated() => GetInChildren<RecyclingList>()!.Follow(GetInParents<WordListDataContainer>()!.WordList,
        static (row, word) => row.Get<DictionaryEntryDataContainer>()!.SetValue(word, forceNotify: true)).AddTo(this);
}

/// <summary>Hands the chosen word to the views beneath it.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class WordListEntryDataSetter : Component
{
    protected override void OnStart() => GetInParents<WordListDataContainer>()!.SelectedWord
        .Subscribe(x => Get<DictionaryEntryDataContainer>()!.SetValue(x, forceNotify: true)).AddTo(this);
}

public sealed class WordSelectionButton : BasicButton
{
    [Authored] bool _allowUnselect = false;

    protected override void ClickAction()
    {
        var data = GetInParents<WordListDataContainer>()!;
        var word = GetInParents<DictionaryEntryDataContainer>()!.Value;
        if (_allowUnselect && word == data.SelectedWord.Value) data.UnSelectWord();
        else data.SelectWord(word, forceNotify: false);
    }
}

/// <summary>Back from one word to all of them.</summary>
public sealed class WordListUnselectWordButton : BasicButton
{
    protected override void ClickAction() => GetInParents<WordListDataContainer>()!.UnSelectWord();
}

public sealed class WordListElementSelectedView : Component
{
    [Authored] Text _text = null!;
    [Authored] SceneObject _selectedEffect = null!;

    protected override void OnStart() => GetInParents<DictionaryEntryDataContainer>()!.Property
        .CombineLatest(GetInParents<WordListDataContainer>()!.SelectedWord, static (word, selected) => word is not null && word == selected)
        .Subscribe(isSelected =>
        {
            _selectedEffect.Active = isSelected;
            _text.FontStyle = isSelected ? FontStyles.Bold : FontStyles.Normal;
        }).AddTo(this);
}

public sealed class WordListResultCountView : BasicText
{
    readonly LocalizedString text = new("Basic/ResultWithValue");

    protected override void OnEnabled() => GetInParents<WordListDataContainer>()!.WordList
        .Subscribe(x => SetText(text.WithParameters([("#VALUE", x.Length.ToCultureString())]))).AddToEnabled(this);
}

public sealed class WordListSearchInputFieldView : ListSearchField;

/// <summary>Its object is there while nothing is left of the list.</summary>
public sealed class EmptyWordListDisplayer : Component
{
    protected override void OnStart() => GetInParents<WordListDataContainer>()!.WordList.Subscribe(x => Object.Active = x.Length == 0).AddTo(this);
}
