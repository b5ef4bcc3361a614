using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Buttons;

/// <summary>The one voice of all buttons.</summary>
public sealed class UIButtonSoundPlayer : InterfaceSoundPlayer<UIButtonSoundPlayer>;

/// <summary>Sounds with every click on its object, also where the button refuses it.</summary>
public sealed class ButtonSoundHandler : Component, IPointerClickHandler
{
    [Authored] GameSound _sound = null!;

    public void OnPointerClick(PointerEvent e) => UIButtonSoundPlayer.Instance?.PlaySound(_sound);
}
