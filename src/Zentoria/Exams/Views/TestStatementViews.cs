using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Exams.Focus;
using Zentoria.Exams.Statements;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Views;

/// <summary>Gives the views beneath it what is asked.</summary>
[Requires(typeof(ModelContainer))]
public sealed class TestQuestionModelSetter : Component
{
    protected override void OnStart()
    {
        var model = Get<ModelContainer>()!;
        GetInParents<TestDataContainer>()!.CurrentQuestion.Subscribe(x => model.SetValue(x?.Statement)).AddTo(this);
    }
}

/// <summary>Tells the player what to do.</summary>
public sealed class TestQuestionDescriptionView : BaseReactiveTextView<IQuestionDescription>
{
    [Authored] GameTextDictionaryVariable _localization = null!;

    protected override string? GetText(IQuestionDescription model) => model.GetDescription(_localization);
}

public sealed class TestTitleTextView : BasicText
{
    [Authored] string _review = "";
    [Authored] string _focusTest = "";
    [Authored] TextFormatter _formatter = null!;
    [Authored] LocalizationAndJapaneseWordMappingData _texts = null!;

    protected override void OnStart() => GetInParents<TestDataContainer>()!.CurrentTest
        .Subscribe(x => SetText(x.IsFocusTest() ? _texts.GetTitle(_focusTest, formatter: null) : _texts.GetTitle(_review, _formatter))).AddTo(this);
}

/// <summary>There while a test runs.</summary>
public sealed class TestQuestionPanelView : WidgetWithContent
{
    protected override void OnStart()
    {
        var test = GetInParents<TestDataContainer>()!;
        test.OnTestStarted.Subscribe(_ => Show(true)).AddTo(this);
        test.OnTestFinished.Subscribe(_ => Hide()).AddTo(this);
    }
}

public sealed class TestAnimatorOnQuestionChanged : Component
{
    [Authored] BasicAnimator[] _animators = [];

    protected override void OnStart() => GetInParents<TestDataContainer>()!.CurrentQuestion.Where(static x => x is not null).Subscribe(_ =>
    {
        foreach (var animator in _animators) animator.Animate();
    }).AddTo(this);
}

[Requires(typeof(AudioSource))]
public sealed class AudioStopperWhenQuestionStarts : Component
{
    protected override void OnStart()
    {
        var source = Get<AudioSource>()!;
        GetInParents<TestDataContainer>()!.CurrentQuestion.Where(static x => x is not null).Subscribe(_ => source.Stop()).AddTo(this);
    }
}
