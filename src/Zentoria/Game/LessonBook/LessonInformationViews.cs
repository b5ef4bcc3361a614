using Zentoria.Toolkit.Texts;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Grammar;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.LessonBook;

// What a lesson is about, wherever one is shown: each view follows the LessonReactiveDataContainer above it.

public sealed class LessonTitleText : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : x.Title)).AddToEnabled(this);
}

public sealed class LessonDescriptionText : BasicText
{
    /// <summary>Less than an empty line, so that long explanations can keep large letters.</summary>
    const string gap = "<br><size=35%><br></size>";

    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddToEnabled(this);

    public void RefreshView(LessonData? lesson) => SetText((lesson as IDescription)?.Description?.Replace("<br><br>", gap));
}

/// <summary>The words of a lesson with their readings, meanings and patterns; of another lesson what it explains.</summary>
public sealed class LessonSummaryTextView : BasicText
{
    const string formationKey = "Basic/Formation";
    const string lineBreak = "<br>";

    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] GrammarFormationLocalizer _formationLocalizer = null!;
    [Authored] GrammarFormationDictionary _grammarFormations = null!;

    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddToEnabled(this);

    public void RefreshView(LessonData? lesson)
    {
        if (lesson is WordLessonData words) SetWordLessonText(words);
        else SetText((lesson as IDescription)?.Description);
    }

    public void SetWordLessonText(WordLessonData lesson)
    {
        var explanation = lesson.HasExplanation ? lesson.Description + lineBreak + lineBreak + lineBreak : "";
        var words = _dictionary.GetWordsFromLesson(lesson).OrderBy(static x => x.IsProperNoun).ThenBy(static x => x.IsGrammar)
            .ThenBy(static x => x.IndexInGroup);
        SetText(explanation + string.Concat(words.Select(x => GetWordText(x) + lineBreak + lineBreak)));
    }

    public string GetWordText(DictionaryEntry entry)
    {
        var reading = entry.Word.IsReadingSameAsWord ? "" : entry.Reading.WithStyle(TextStyle.Reading);
        var meaning = entry.GetMeaning(withNotes: true, withKeyWords: false, skipOneLineBefore: false).WithStyle(TextStyle.Meaning);
        return $"{entry.GetText().Bold()}    {reading}{lineBreak}{meaning}{GetFormationsText(entry)}";
    }

    string GetFormationsText(DictionaryEntry entry)
    {
        if (_grammarFormations.GetUnlockedFormations(entry) is not { Length: > 0 } formations) return "";
        var title = new LocalizedString(formationKey).ToString().Bold();
        var lines = _formationLocalizer.FormatAll(formations, entry).Prepend(title).Select(static x => lineBreak + x.WithStyle(TextStyle.Meaning));
        return lineBreak + string.Concat(lines);
    }
}

/// <summary>How many words a lesson teaches.</summary>
public sealed class LessonIndicatorTextView : BasicText
{
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] GameText _textWithValue = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddTo(this);
    }

    public void RefreshView(LessonData? lesson)
    {
        if (lesson is not null)
            SetText(lesson is WordLessonData words ? _textWithValue.ToString().Replace("#VALUE", GetWordCount(words).ToCultureString()) : "");
    }

    public int GetWordCount(WordLessonData lesson) => _dictionary.GetWordsFromLesson(lesson).Length;
}

public sealed class LessonListResultCountView : BasicText
{
    const string resultKey = "Basic/ResultWithValue";

    protected override void OnEnabled() =>
        GetInParents<LessonListDataContainer>()!.LessonList.Subscribe(x => RefreshView(x.Length)).AddToEnabled(this);

    public void RefreshView(int count) => SetText(new LocalizedString(resultKey).Replace("#VALUE", count.ToCultureString()));
}

/// <summary>A dot for each category of the lesson, in its colour.</summary>
public sealed class LessonCategoryIndicatorsDisplayer : Component
{
    [Authored] Image[] _indicators = [];
    [Authored] LessonCategoryDataLibrary _library = null!;

    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(OnLessonChanged).AddToEnabled(this);

    public void OnLessonChanged(LessonData? lesson)
    {
        var categories = lesson is null ? [] : lesson.GetCategories();
        for (var i = 0; i < _indicators.Length; i++)
        {
            _indicators[i].Object.Active = i < categories.Count;
            if (i < categories.Count) _indicators[i].Material = _library.GetColorMaterial(categories[i]);
        }
    }
}

/// <summary>What the category of the control above is called.</summary>
public sealed class LessonCategoryTextView : BasicText
{
    [Authored] LessonCategoryDataLibrary _library = null!;

    protected override void OnStart() => LanguageOptions.Instance.OnLanguageChanged.Prepend(Unit.Default)
        .Subscribe(_ => SetText(_library.GetLabel(GetInParents<ILessonCategory>()!.Category)?.ToString())).AddTo(this);
}

[Requires(typeof(Image))]
public sealed class LessonCategoryColorApplier : Component
{
    [Authored] LessonCategoryDataLibrary _library = null!;

    protected override void OnStart() => Get<Image>()!.Material = _library.GetColorMaterial(GetInParents<ILessonCategory>()!.Category);
}

/// <summary>Fills a few places with the sentences of a topic.</summary>
public sealed class SingleTopicLessonExempleSentencesDataSetter : Component
{
    [Authored] ExempleSentenceDataContainer[] _dataList = [];

    protected override void OnStart() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(OnLessonChanged).AddTo(this);

    public void OnLessonChanged(LessonData? lesson) => RefreshView((lesson as SingleTopicLessonData)?.ExempleSentences ?? []);

    public void RefreshView(ExempleSentence?[] sentences)
    {
        Object.Active = sentences.Length > 0;
        for (var i = 0; i < _dataList.Length; i++) _dataList[i].SetValue(sentences.ElementAtOrDefault(i));
    }
}

/// <summary>Lets the bar beside it tell how far the player has come in a lesson that they left.</summary>
[Requires(typeof(ProgressBarView))]
public sealed class LessonVisualIndicatorProgressBarView : Component
{
    const int framesUntilSaved = 2;

    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;
    /// <summary>Without it a short bar would be a mere spot. Nobody sees it before the lesson was begun.</summary>
    [Authored] SceneObject _track = null!;

    LessonReactiveDataContainer lessonData = null!;

    protected override void OnCreated()
    {
        lessonData = GetInParents<LessonReactiveDataContainer>()!;
        lessonData.Property.Subscribe(OnLessonDataChanged).AddTo(this);
        LessonsEvents.Instance.OnLessonFinished.Quiet(framesUntilSaved).Subscribe(_ => OnLessonDataChanged(lessonData.Value)).AddTo(this);
    }

    public void OnLessonDataChanged(LessonData? lesson)
    {
        if (lesson is not null) RefreshView();
    }

    public void RefreshView()
    {
        var progress = GetProgress();
        Get<ProgressBarView>()!.SetValue(progress);
        _track.Active = progress > 0;
    }

    public float GetProgress() => lessonData.Value is { } lesson ? _lessonSavedData.GetLessonProgress(lesson) : 0;
}
