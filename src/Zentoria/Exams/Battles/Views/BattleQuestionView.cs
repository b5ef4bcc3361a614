using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Battles.Views;

/// <summary>What the opponent asks: a text, a picture or something to listen to, and a hint below.</summary>
public sealed class BattleQuestionView : Component
{
    [Authored] GameTextDictionaryVariable _texts = null!;
    [Authored] Text _description = null!;
    [Authored] Text _text = null!;
    [Authored] Text _hint = null!;
    [Authored] Image _image = null!;
    [Authored] SceneObject _audio = null!;

    protected override void OnStart() => GetInParents<TestDataContainer>()!.CurrentQuestion.Subscribe(Refresh).AddTo(this);

    void Refresh(TestQuestion? question)
    {
        if (question?.Statement is not { } statement) return;
        _description.Value = statement.GetDescription(_texts) ?? "";
        _text.Value = (statement as IText)?.Text ?? "";
        _hint.Value = (statement as IHint)?.Hint ?? "";
        var picture = (statement as IImage)?.Image;
        _image.Object.Active = picture is not null;
        if (picture is not null) _image.Sprite = picture;
        _audio.Active = statement is IPlayableAudio;
    }
}

public sealed class BattleQuestionAudioButton : BasicButton
{
    [Authored] AudioSource _source = null!;

    protected override void ClickAction() => (GetInParents<TestDataContainer>()!.CurrentQuestion.Value?.Statement as IPlayableAudio)?.PlayAudio(_source);
}

/// <summary>How far the test is.</summary>
public sealed class BattleProgressText : BasicText
{
    protected override void OnEnabled() => GetInParents<TestDataContainer>()!.CurrentQuestion.Subscribe(_ => Refresh()).AddToEnabled(this);

    void Refresh()
    {
        if (GetInParents<BattleDataContainer>()!.CurrentTest is { } test) SetText($"{Math.Min(test.GetUniqueQuestionFinishedCount() + 1, test.TotalQuestions)} / {test.TotalQuestions}");
    }
}
