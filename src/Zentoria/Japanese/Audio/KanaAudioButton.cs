/*
 * A click plays the container's current kana through KanaAudioUtils, which does nothing for null
 * or empty romanji.
 */
using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Audio;

/// <summary>Says the kana of the container above it.</summary>
public sealed class KanaAudioButton : BasicButton
{
    KanaDataContainer? data;
    AudioSource? audioSource;

    /// <summary>
    /// Both lookups wait for the first click and are then kept.
    /// </summary>
    protected override void ClickAction() =>
        KanaAudioUtils.PlayKanaSound((data ??= GetInParents<KanaDataContainer>()!).Value, audioSource ??= GetInParents<AudioSource>()!);

    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();
}
