using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Drawing;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Lessons.Views.Association;

[Requires(typeof(AudioSource))]
public sealed class AssociationExerciceSoundHandler : Component
{
    [Authored] GameSound _correctSound = null!;
    [Authored] GameSound _wrongSound = null!;

    protected override void OnCreated() => GetInParents<AssociationExerciceAssociationHandler>()!.OnAssociationDone
        .Subscribe(x => Get<AudioSource>()!.PlayGameSound(x.IsCorrect ? _correctSound : _wrongSound)).AddTo(this);
}

/// <summary>A chosen word is spoken.</summary>
[Requires(typeof(ReactiveSelectableButton))]
public sealed class AssociationExerciceWordElementAudioFeedback : Component
{
    protected override void OnEnabled() => Get<ReactiveSelectableButton>()!.IsSelected.Where(static x => x)
        .Subscribe(_ => PlayWordSound(Get<AssociationExerciceWordElementDataContainer>()!.DictionaryEntry.Value)).AddToEnabled(this);

    public void PlayWordSound(DictionaryEntry? entry) => entry?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource());
}

/// <summary>Speaks the word that belongs to a card.</summary>
public sealed class AssociationExerciceFlashCardAudioButton : BasicButton, IAudioPlayer
{
    AssociationExerciceFlashCardElementDataContainer? data;

    public bool IsPlayingAudio => (data ??= GetInParents<AssociationExerciceFlashCardElementDataContainer>()!).FlashCard.Value?.Entry.IsHeard() ?? false;

    public void PlayWordSound(DictionaryEntry? entry) => entry?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource());

    protected override void ClickAction() => PlayWordSound(GetInParents<AssociationExerciceFlashCardElementDataContainer>()!.FlashCard.Value?.Entry);
}

[Requires(typeof(ShakingAnimator))]
public sealed class AssociationExerciceScreenShakingFeedbackAfterWrongAnswer : Component
{
    protected override void OnCreated() => Object.GetAllInChildren<AssociationExerciceAssociationHandler>(includeInactive: true)[0].OnAssociationDone
        .Where(static x => !x.IsCorrect).Subscribe(_ => Get<ShakingAnimator>()!.Animate()).AddTo(this);
}

/// <summary>Ties a word to its card, from the one chosen first.</summary>
[Requires(typeof(UILineRenderer))]
public sealed class LineDrawerBetweenTwoAssociatedElements : Component
{
    [Authored] AssociationExerciceWordElementDataContainer _wordData = null!;
    [Authored] float _drawAnimationSec = 1;
    [Authored] int _nAnimationPoints = 29;

    AssociationExerciceResponse? drawn;
    Vector2 paper;

    protected override void OnStart()
    {
        GetInParents<LessonDataContainer>()!.CurrentExercice.Changes.Subscribe(_ => ClearDrawnLines()).AddTo(this);
        GetInParents<AssociationExerciceAssociationHandler>()!.OnAssociationDone
            .Where(x => x.IsCorrect && x.WordElement.Word == _wordData.DictionaryEntry.Value).Subscribe(x => Draw(x, _drawAnimationSec)).AddTo(this);
    }

    /// <summary>In a window of another shape word and card lie elsewhere.</summary>
    protected override void OnLateFrame()
    {
        if (drawn is not { } pair || Object.Rect().Rect.Size == paper) return;
        ClearDrawnLines();
        Draw(pair, seconds: 0);
    }

    public void ClearDrawnLines()
    {
        drawn = null;
        Get<UILineRenderer>()!.Clear();
    }

    void Draw(AssociationExerciceResponse response, float seconds)
    {
        (drawn, paper) = (response, Object.Rect().Rect.Size);
        var (word, card) = (_wordData.Object.Rect(), response.FlashCardElement.Object.Rect());
        var start = word.ToScreen(word.Rect.Center with { X = word.Rect.Max.X });
        Vector2[] way = response.FlashCardElement.WayOfLine is { } between
            ? [start, between.ToScreen(between.Rect.Center with { X = between.Rect.X }), between.ToScreen(between.Rect.Center with { X = between.Rect.Max.X }),
                card.ToScreen(card.Rect.Center)]
            : [start, card.ToScreen(card.Rect.Center with { X = card.Rect.X })];
        if (!response.IsFlashCardSelectedLast) Array.Reverse(way);
        Get<UILineRenderer>()!.DrawLine(way, seconds, _nAnimationPoints);
    }
}

/// <summary>The word of a right pair is heard once more.</summary>
public sealed class AssociationExerciceCorrectAnswerAudioFeedback : Component
{
    [Authored] AssociationExerciceAssociationHandler _associationHandler = null!;

    protected override void OnCreated() => _associationHandler.OnAssociationDone.Where(static x => x.IsCorrect)
        .Subscribe(x => x.WordElement.Word?.PlayAudio(GetInParents<VoiceAudioSourceHandler>()!.GetAudioSource())).AddTo(this);
}

/// <summary>Whoever put a word on the wrong card reads what it means, until the next pair.</summary>
public sealed class AssociationExerciceReminderView : BasicText
{
    protected override void OnEnabled()
    {
        SetText("");
        GetInParents<AssociationExerciceAssociationHandler>()!.OnAssociationDone.Subscribe(x => Remind(x.IsCorrect ? null : x.WordElement.Word))
            .AddToEnabled(this);
    }

    void Remind(DictionaryEntry? word) => SetText(word is null ? "" : $"{word.Word.Word} = {word.Meaning.Replace("<br>", ", ")}");
}
