using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Strokes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Kanjidex.Lists;

static class KanjiFollower
{
    /// <summary>Shows the kanji of the nearest container, and every later one for as long as the view lives.</summary>
    public static void FollowKanji(this Component view, Action<KanjiModel?> show) =>
        view.GetInParents<KanjiModelReactiveDataContainer>()!.Property.Subscribe(show).AddTo(view);

    public static void FollowRadical(this Component view, Action<KanjiRadicalEntry?> show) =>
        view.GetInParents<KanjiRadicalModelReactiveDataContainer>()!.Property.Subscribe(x => show(x?.Radical)).AddTo(view);
}

/// <summary>One text about the kanji above; its object is there while it says anything.</summary>
public abstract class KanjiText : BasicText
{
    protected virtual bool IsHiddenWhenEmpty => false;

    protected abstract string GetText(KanjiModel kanji);

    protected override void OnStart() => this.FollowKanji(x =>
    {
        var text = x is null ? "" : GetText(x);
        SetText(text);
        if (IsHiddenWhenEmpty) Object.Active = text != "";
    });

    protected static string WithPrefix(string key, string value) => new LocalizedString(key).WithParameters([("#VALUE", value)]);
}

public sealed class KanjiModelText : KanjiText
{
    [Authored] bool _hideNotUnlocked = false;

    protected override string GetText(KanjiModel kanji) => _hideNotUnlocked && !kanji.IsUnlocked ? "" : kanji.KanjiEntry.Kanji.ToString();
}

public sealed class KanjiMeaningText : KanjiText
{
    protected override string GetText(KanjiModel kanji) => kanji.KanjiEntry.Meaning;
}

public sealed class KanjiJLPTText : KanjiText
{
    protected override string GetText(KanjiModel kanji) => kanji.KanjiEntry.JLPT;
}

public sealed class KanjiSchoolGradeText : KanjiText
{
    const string prefixKey = "Basic/SchoolGrade/WithValue";

    [Authored] bool _withPrefix = false;

    protected override string GetText(KanjiModel kanji) => _withPrefix ? WithPrefix(prefixKey, kanji.KanjiEntry.SchoolGrade) : kanji.KanjiEntry.SchoolGrade;
}

public sealed class KanjiStrokeCountText : KanjiText
{
    const string prefixKey = "Basic/StrokeCount/WithValue";

    [Authored] bool _withPrefix = false;

    protected override string GetText(KanjiModel kanji) =>
        _withPrefix ? WithPrefix(prefixKey, kanji.KanjiEntry.Stroke.ToCultureString()) : kanji.KanjiEntry.Stroke.ToCultureString();
}

public sealed class KanjiFrequencyValueText : KanjiText
{
    protected override string GetText(KanjiModel kanji) => KanjiEntryUtils.GetKanjiFrequencyDisplayText(kanji.KanjiEntry.FrequencyInt);
}

/// <summary>The readings of one kind that the player has met.</summary>
public sealed class KanjiReadingsText : KanjiText
{
    [Authored] KanjiReadingType _type = default;
    [Authored] string _separator = "\n";

    protected override bool IsHiddenWhenEmpty => true;

    protected override string GetText(KanjiModel kanji) => string.Join(_separator, kanji.Readings.Where(x => x.Type == _type).Select(static x => x.Reading));
}

/// <summary>The words the player knows with this kanji in them.</summary>
public sealed class KanjiWordListText : KanjiText
{
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;

    protected override string GetText(KanjiModel kanji)
    {
        var character = kanji.KanjiEntry.Kanji.ToString();
        return string.Join(", ", _wordsSaveData.GetWordsUsingKanji(kanji.KanjiEntry.Kanji).Select(word => $"<nobr>{word
            .ToDisplayString(withFurigana: true, withColor: false).Replace($"<link={DictionaryEntry.DictionaryTag}:{word.Key}>", $"<link={word.Key}>")
            .Replace(character, character.Color(ColorConstants.Instance.FlashCardWordColor))}</nobr>"));
    }
}

/// <summary>The parts of the kanji, each with its explanation.</summary>
public sealed class RadicalsOfKanjiListView : Component
{
    [Authored] KanjiRadicalDictionary _radicalDictionary = null!;
    [Authored] SceneObject _content = null!;
    [Authored] Text _text = null!;

    protected override void OnStart() => this.FollowKanji(kanji =>
    {
        var radicals = kanji?.KanjiEntry.Radicals ?? [];
        _content.Active = radicals.Length > 0;
        _text.Value = string.Join('\u3000', radicals.OrderBy(x => _radicalDictionary.Get(x)?.Stroke ?? -1)
            .Select(static x => $"<link={char.ConvertToUtf32(x, 0):X}>{x}</link>"));
    });
}

/// <summary>Kanji the player knows that look like this one.</summary>
public sealed class SimilarKanjiListView : Component
{
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;
    [Authored] SceneObject _content = null!;
    [Authored] Text _text = null!;

    protected override void OnStart() => this.FollowKanji(kanji =>
    {
        var similar = (kanji?.KanjiEntry.SimilarKanjis ?? []).Where(_wordsSaveData.IsKanjiUnlocked).ToArray();
        _content.Active = similar.Length > 0;
        _text.Value = string.Join('\u3000', similar.Select(static x => $"<link={x}>{x}</link>"));
    });
}

/// <summary>Shows that a kanji has readings of one kind, and a lock while some of them are still to be met.</summary>
public sealed class KanjiReadingDisplayView : Component
{
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;
    [Authored] SceneObject _content = null!;
    [Authored] SceneObject _lockContent = null!;
    [Authored] KanjiReadingType _type = default;

    protected override void OnStart() => this.FollowKanji(kanji =>
    {
        var count = kanji is null ? 0 : _wordsSaveData.GetReadingsInWords(kanji.KanjiEntry.Kanji).Count(x => x.Type == _type);
        _content.Active = count > 0;
        if (count > 0) _lockContent.Active = kanji!.Readings.Count(x => x.Type == _type) < count;
    });
}

[Requires(typeof(Graphic))]
public sealed class KanjiSchoolGradeColorView : Component
{
    protected override void OnStart() => this.FollowKanji(kanji =>
    {
        if (kanji is not null && SchoolGradeConstants.GetColorFromSchoolGrade(kanji.KanjiEntry.SchoolGrade) is { } color) Get<Graphic>()!.Color = color;
    });
}

public sealed class ObjectEnablerAccordingToKanjiData : WidgetWithContent
{
    [Authored] bool _hideNotUnlocked = false;

    protected override void OnCreated() => this.FollowKanji(x => Show(x is not null && (x.IsUnlocked || !_hideNotUnlocked)));
}

/// <summary>Stands in for a kanji that the player has not met.</summary>
public sealed class ObjectEnablerAccordingToEmptyKanjiData : WidgetWithContent
{
    protected override void OnCreated() => this.FollowKanji(x => Show(x is { IsUnlocked: false }));
}

public sealed class ObjectEnablerAccordingToKanjiRadicalData : WidgetWithContent
{
    protected override void OnCreated() => this.FollowRadical(x => Show(x is not null));
}

public sealed class OpenKanjiCalligraphyButton : BasicButton
{
    [Authored] UIScreen _wordCalligraphyPopup = null!;
    [Authored] CalligraphyCharactersReactiveVariable _characterVariable = null!;

    protected override void ClickAction()
    {
        if (GetInParents<KanjiModelReactiveDataContainer>()!.Value is not { } kanji) return;
        _characterVariable.SetValue(CalligraphyCharactersWithIndex.FromKanji(kanji.KanjiEntry.Kanji.ToString()));
        _wordCalligraphyPopup.Open();
    }
}

public sealed class OpenKanjiInfoPopupButton : BasicButton
{
    [Authored] UIScreen _kanjiInfoPopup = null!;
    [Authored] KanjiModelVariable _variable = null!;

    protected override void ClickAction()
    {
        _variable.SetValue(GetInParents<KanjiModelReactiveDataContainer>()!.Value);
        _kanjiInfoPopup.OpenWithReplace();
    }
}

public abstract class KanjiRadicalText : BasicText
{
    protected abstract string GetText(KanjiRadicalEntry radical);

    protected override void OnStart() => this.FollowRadical(x => SetText(x is null ? "" : GetText(x)));
}

public sealed class KanjiRadicalModelText : KanjiRadicalText
{
    protected override string GetText(KanjiRadicalEntry radical) => radical.Key;
}

public sealed class KanjiRadicalJapaneseText : KanjiRadicalText
{
    protected override string GetText(KanjiRadicalEntry radical) => radical.Japanese;
}

public sealed class KanjiRadicalMeaningText : KanjiRadicalText
{
    protected override string GetText(KanjiRadicalEntry radical) => radical.Meaning;
}

public sealed class KanjiRadicalStrokeCountText : KanjiRadicalText
{
    const string prefixKey = "Basic/StrokeCount/WithValue";

    [Authored] bool _withPrefix = false;

    protected override string GetText(KanjiRadicalEntry radical) =>
        _withPrefix ? new LocalizedString(prefixKey).WithParameters([("#VALUE", radical.Stroke.ToCultureString())]) : radical.Stroke.ToCultureString();
}
