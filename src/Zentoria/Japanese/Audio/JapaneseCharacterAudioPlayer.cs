/*
 * Plays the recording of the character held in the container above it. OnCreated finds container
 * and source, OnStart subscribes, and KanaAudioUtils picks the recording.
 */
using Zentoria.Engine.Audio;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Audio;

/// <summary>Says each kana that comes to be shown. Kanji have no sound of their own.</summary>
public sealed class JapaneseCharacterAudioPlayer : Component
{
    AudioSource source = null!;
    JapaneseCharacterDataContainer data = null!;

    protected override void OnCreated()
    {
        source = Get<AudioSource>()!;
        data = GetInParents<JapaneseCharacterDataContainer>()!;
    }

    protected override void OnStart() =>
        data.Property.Where(static x => x is not null).Quiet(1).Subscribe(OnJapaneseCharacterChanged).AddTo(this);

    /// <summary>
    /// The cache belongs to KanaAudioUtils, so recordings cached through kana buttons go too.
    /// </summary>
    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();

    public void OnJapaneseCharacterChanged(JapaneseCharacter? character)
    {
        // Kanji and null leave before Hush is called.
        if (character is not Kana kana) return;
        AudioEvents.Instance.Hush();
        KanaAudioUtils.PlayKanaSound(kana, source);
    }
}
