using Zentoria.Engine.Audio;
using Zentoria.Interface.Models;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Statements;

public sealed record AudioQuestionStatement(IPlayableAudio Audio, string DescriptionKey) : IQuestion, IPlayableAudio
{
    public bool HasAudio() => Audio.HasAudio();

    public void PlayAudio(AudioSource audioSource) => Audio.PlayAudio(audioSource);
}

public sealed record AudioWithHintQuestionStatement(IPlayableAudio Audio, string Hint, string DescriptionKey) : IQuestion, IHint, IPlayableAudio
{
    public bool HasAudio() => Audio.HasAudio();

    public void PlayAudio(AudioSource audioSource) => Audio.PlayAudio(audioSource);
}

public sealed record ImageQuestionStatement(Sprite Image, string DescriptionKey) : IQuestion, IImage;

public sealed record TextQuestionStatement(string Text, string DescriptionKey) : IQuestion, IText;

public sealed record TextQuestionWithHintStatement(string Text, string Hint, string DescriptionKey) : IQuestion, IText, IHint;
