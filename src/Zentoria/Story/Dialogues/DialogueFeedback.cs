using Zentoria.Engine.Audio;
using Zentoria.Interface.Animators;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

[Requires(typeof(AudioSource))]
public sealed class DialogueAnswerSoundHandler : Component
{
    [Authored] GameSound? _correctSound = null;
    [Authored] GameSound? _wrongSound = null;

    protected override void OnStart() =>
        GetInParents<DialogueDataContainer>()!.OnDialogueAnswer.Subscribe(x => OnDialogueAnswer(x.Status)).AddTo(this);

    public void OnDialogueAnswer(DialogueAnswerStatus status)
    {
        var sound = status switch
        {
            DialogueAnswerStatus.Correct => _correctSound,
            DialogueAnswerStatus.Wrong => _wrongSound,
            _ => null,
        };
        if (sound is not null) Get<AudioSource>()!.PlayGameSound(sound);
    }
}

public sealed class ScreenShakerOnDialogueWrongAnswer : Component
{
    protected override void OnEnabled()
    {
        var shaker = GetInParents<ShakingAnimator>()!;
        GetInParents<DialogueDataContainer>()!.OnDialogueAnswer.Where(static x => x.Status == DialogueAnswerStatus.Wrong)
            .Subscribe(_ => shaker.Animate()).AddToEnabled(this);
    }
}

/// <summary>Some players ask for voices only where there is nothing to read.</summary>
[Requires(typeof(GameTextAudioAutoPlayer))]
public sealed class GameTextAudioMuterAccordingToOption : Component
{
    protected override void OnStart()
    {
        var player = Get<GameTextAudioAutoPlayer>()!;
        GameOptions.Instance.DisableDialogueVoiceAutoPlaying.Property.Subscribe(isDisabled => player.Enable(!isDisabled)).AddTo(this);
    }
}
