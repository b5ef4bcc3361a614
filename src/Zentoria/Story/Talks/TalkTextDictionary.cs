using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Talks;

/// <summary>The lines of all talks: what is shown of them in the player's language, with the voice of what is said in Japanese.</summary>
public sealed class TalkTextDictionary : GameTextDictionaryVariable
{
    [Authored] GameTextDictionaryVariable _texts = null!;
    [Authored] GameTextDictionaryVariable _japanese = null!;

    public override IGameText? GetText(string? key) =>
        string.IsNullOrEmpty(key) ? null : new SpokenText(key, _texts.Get<IGameText>(key), _japanese.Get<IGameText>(key));

    /// <param name="shown">Nothing where a line is Japanese alone.</param>
    sealed class SpokenText(string key, IGameText? shown, IGameText? spoken) : IGameText, IAnnotatedText, IAudioFromResource, IDisposable
    {
        public string Key => key;
        public string? AnnotatedText => (spoken as IAnnotatedText)?.AnnotatedText;

        public string GetText() => shown?.GetText() ?? $"<japaneseText={key}>";

        public bool HasAudio() => spoken?.HasAudio() ?? false;

        public void PlayAudio(AudioSource audioSource) => spoken?.PlayAudio(audioSource);

        public bool IsAudioBeingPlayed() => spoken is IAudioFromResource voice && voice.IsAudioBeingPlayed();

        public void Dispose() => (spoken as IDisposable)?.Dispose();
    }
}
