using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Words;

/// <summary>What words have in common: food, feelings, colours.</summary>
public sealed class WordTagData : DataAsset, IText, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _text = new();

    public string Key => _key;
    public GameText GameText => _text;
    public string Text => _text;
}

public sealed class WordTagDataList : StaticDataHolder<WordTagData[]>
{
    public WordTagData? Get(string key) => Array.Find(Value, x => x.Key == key);
}

public sealed class WordTagDataContainer : ReactivePropertyDataContainer<WordTagData?>;

public sealed class WordTagTextView : BasicText
{
    protected override void OnStart()
    {
        var tag = GetInParents<WordTagDataContainer>()!;
        tag.Property.AsUnitObservable().Merge(LanguageOptions.Instance.OnLanguageChanged).Subscribe(_ => SetText(tag.Value?.Text)).AddTo(this);
    }
}
