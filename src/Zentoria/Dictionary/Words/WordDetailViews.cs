using Zentoria.Dictionary.Discoveries;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Words;

[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class DictionaryEntryContentDisplayer : WidgetWithContent
{
    protected override void OnStart() => this.FollowWord(x => Show(x is not null));
}

/// <summary>The meaning in a word or two, for words that need more elsewhere.</summary>
public sealed class DictionaryEntryShortDefinitionTextView : BasicText
{
    /// <summary>Stands there for all other words.</summary>
    [Authored] SceneObject? _meaning = null;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        if (entry is null) return;
        SetText(entry.ShortDefinition?.ToString());
        Object.Active = entry.ShortDefinition is not null;
        if (_meaning != null) _meaning.Active = !Object.Active;
    });
}

/// <summary>What is to be known besides its meaning.</summary>
public sealed class DictionaryEntryNotesView : BasicText
{
    [Authored] WordsSavedDataHolder _words = null!;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        var notes = entry is null ? "" : NotesOf(entry, _words);
        SetText(notes);
        Object.Active = notes != "";
    });

    /// <summary>They follow the meaning, each on a line of its own. Another reading, which nobody speaks, has Latin letters until its kana are known.</summary>
    public static string NotesOf(DictionaryEntry entry, WordsSavedDataHolder words)
    {
        var all = entry.GetMeaning(withNotes: true, withKeyWords: false, skipOneLineBefore: false);
        var notes = all.StartsWith(entry.Meaning, StringComparison.Ordinal) ? all[entry.Meaning.Length..][(all.Length > entry.Meaning.Length ? 4 : 0)..] : all;
        var reading = entry.SecondaryReading;
        if (IsUnread(reading)) notes = notes.Replace(reading, $"{reading} ({reading.GetRomanji()})");
        // Nobody speaks the word itself either to whoever plays without hearing.
        if (!AccessibilityOptions.Instance.HearingImpairedMode.Value || !IsUnread(entry.Reading)) return notes;
        return entry.Reading.GetLettersToType() + (notes == "" ? "" : $"<br>{notes}");

        bool IsUnread(string kana) => kana != "" && !GameOptions.Instance.HideRomajiIndicationsForKana.Value && !words.IsEverySignFamiliar(kana);
    }
}

/// <summary>Words of the same meaning that the player has met.</summary>
public sealed class DictionaryEntrySynonymsView : BasicText
{
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] SceneObject _content = null!;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        var known = (entry?.SynonymKeys ?? new HashSet<string>()).Where(_wordsSaveData.IsDiscovered).Select(_dictionary.Get)
            .OfType<DictionaryEntry>().ToArray();
        _content.Active = known.Length > 0;
        SetText(string.Join(", ", known.Select(static x => x.ToDisplayString(withFurigana: true, withColor: false))));
    });
}

/// <summary>Says that a name is a person's, a town's or a prefecture's.</summary>
public sealed class DictionaryEntryProperNounTagView : WidgetWithContent
{
    const string japaneseNameKey = "OtherTag/JapaneseName";
    const string townKey = "OtherTag/Town";
    const string prefectureKey = "OtherTag/Prefecture";

    [Authored] Engine.Canvas.Looks.Material? _townPrefectureMaterial = null;
    [Authored] Engine.Canvas.Looks.Material? _nameMaterial = null;
    [Authored] Engine.Canvas.Image _image = null!;
    [Authored] Engine.Canvas.Text _text = null!;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        Show(entry?.IsProperNoun ?? false);
        if (entry is null || !entry.IsProperNoun) return;
        _image.Material = entry.IsCharacterName ? _nameMaterial : _townPrefectureMaterial;
        _text.Value = new LocalizedString(
            entry.IsCharacterName ? japaneseNameKey
            : entry.Category == DictionaryEntryCategory.TownName ? townKey : prefectureKey);
    });
}

public sealed class DictionaryEntryGrammarTagView : WidgetWithContent
{
    protected override void OnStart() => this.FollowWord(x => Show(x is { IsGrammar: true }));
}

public sealed class DictionaryEntryVocabularyTagView : WidgetWithContent
{
    protected override void OnStart() => this.FollowWord(x => Show(x is { IsGrammar: false }));
}

public sealed class DictionaryEntryJlptTagView : WidgetWithContent
{
    [Authored] Engine.Canvas.Text _text = null!;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        Show(entry is { JLPT: not "" });
        _text.Value = entry?.JLPT ?? "";
    });
}

/// <summary>Shows the first tags of the word, as many as there is room for.</summary>
public sealed class DictionaryEntryTagContainerView : WidgetWithContent
{
    [Authored] WordTagDataContainer[] _tagData = [];

    protected override void OnStart() => this.FollowWord(entry =>
    {
        Show(entry is not null);
        for (var i = 0; i < _tagData.Length; i++)
        {
            var tag = entry?.Tags.ElementAtOrDefault(i);
            _tagData[i].Object.Active = tag is not null;
            _tagData[i].SetValue(tag);
        }
    });
}

/// <summary>A text that turns into the Japanese word once the player has met it.</summary>
public sealed class LocalizerOrJapaneseWordTextView : BasicText
{
    [Authored] string _localizationKey = "";
    [Authored] LocalizationAndJapaneseWordMappingData _mappingData = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] bool _removeBBCode = false;
    [Authored] TextFormatter? _formatter = null;

    protected override void OnEnabled()
    {
        RefreshView();
        LanguageOptions.Instance.OnLanguageChanged.Merge(_wordSavedData.OnWordUnlocked.AsUnitObservable()).EndOfFrame().Subscribe(_ => RefreshView())
            .AddToEnabled(this);
    }

    void RefreshView()
    {
        var text = _mappingData.GetTitle(_localizationKey, _formatter);
        SetText(_removeBBCode ? text?.WithoutBBCode() : text);
    }
}
