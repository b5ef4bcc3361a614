using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Buttons;

/// <summary>The one voice of all buttons.</summary>
[Requires(typeof(AudioSource))]
public sealed class UIButtonSoundPlayer : Singleton<UIButtonSoundPlayer>
{
    AudioSource audioSource = null!;

    public void PlaySound(GameSound sound) => audioSource.PlayGameSound(sound);

    protected override bool Register()
    {
        if (!base.Register()) return false;
        audioSource = Get<AudioSource>()!;
        return true;
    }
}

/// <summary>Sounds with every click on its object, also where the button refuses it.</summary>
public sealed class ButtonSoundHandler : Component, IPointerClickHandler
{
    [Authored] GameSound _sound = null!;

    public void OnPointerClick(PointerEvent e) => UIButtonSoundPlayer.Instance?.PlaySound(_sound);
}
