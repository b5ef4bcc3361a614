using Zentoria.Dictionary.Sentences;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;

namespace Zentoria.Lessons.Views;

// What a lesson is about, wherever one is shown: each view follows the LessonReactiveDataContainer above it.

public sealed class LessonTitleText : BasicText
{
    protected override void OnStart() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(x => SetText(x is null ? "" : x.Title)).AddTo(this);
}

public sealed class LessonDescriptionText : BasicText
{
    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddToEnabled(this);

    public void RefreshView(LessonData? lesson) => SetText((lesson as IDescription)?.Description);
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
