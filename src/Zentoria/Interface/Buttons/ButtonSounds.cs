using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Buttons;

/// <summary>The one voice of all buttons. A click is silent when what it does is heard in the same moment.</summary>
public sealed class UIButtonSoundPlayer : InterfaceSoundPlayer<UIButtonSoundPlayer>
{
    long clickFrame = -1;
    long answerFrame = -1;

    /// <summary>Something that a click of this frame did was heard.</summary>
    public bool HasGivenWay => answerFrame == Now;

    static long Now => App.Current.Time.FrameCount;

    public override void PlaySound(GameSound sound)
    {
        clickFrame = -1;
        base.PlaySound(sound);
    }

    public void Click(GameSound sound)
    {
        if (HasGivenWay) return;
        PlaySound(sound);
        clickFrame = Now;
    }

    /// <summary>Silences the click of this frame, because a page, popup or verdict sounds instead.</summary>
    public void GiveWay()
    {
        if (clickFrame == Now) Stop();
        answerFrame = Now;
    }
}

/// <summary>Sounds with every click on its object, also where the button refuses it.</summary>
public sealed class ButtonSoundHandler : Component, IPointerClickHandler
{
    [Authored] GameSound _sound = null!;

    public void OnPointerClick(PointerEvent e) => UIButtonSoundPlayer.Instance?.Click(_sound);
}

/// <summary>A switch sounds otherwise when it is put on than when it is put off.</summary>
[Requires(typeof(Toggle))]
public sealed class ToggleSoundHandler : Component, IPointerClickHandler
{
    [Authored] GameSound _on = null!;
    [Authored] GameSound _off = null!;

    /// <summary>Chooses the sound by the toggle's new state; the toggle hears of the click first.</summary>
    public void OnPointerClick(PointerEvent e) => UIButtonSoundPlayer.Instance?.Click(Get<Toggle>()!.IsOn ? _on : _off);
}

/// <summary>A slider ticks while the player moves it.</summary>
[Requires(typeof(Slider))]
public sealed class SliderSoundHandler : Component
{
    const float ticks = 20;

    [Authored] GameSound _sound = null!;

    int last;

    protected override void OnEnabled()
    {
        var slider = Get<Slider>()!;
        last = TickAt(slider.Share);
        slider.Changed.Subscribe(_ =>
        {
            if (TickAt(slider.Share) == last) return;
            last = TickAt(slider.Share);
            UIButtonSoundPlayer.Instance?.PlaySound(_sound);
        }).AddToEnabled(this);
    }

    static int TickAt(float share) => (int)MathF.Round(share * ticks);
}
