/*
 * A click strips the markup from the text, reads the rest as a kana and plays its sound on the
 * audio source above.
 */
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Japanese.Audio;

/// <summary>Says the kana written on it.</summary>
public sealed class KanaSoundFromTextButton : BasicButton
{
    protected override void ClickAction() =>
        KanaAudioUtils.PlayKanaSound(Kana.FromString(Get<Text>()!.Value.WithoutBBCode()), GetInParents<AudioSource>()!);
}
