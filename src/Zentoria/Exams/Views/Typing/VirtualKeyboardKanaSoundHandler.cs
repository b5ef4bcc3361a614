using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Audio;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views.Typing;

/// <summary>Says each kana that is typed on the keys; other keys click, and all of them where the player wants no voice.</summary>
[Requires(typeof(VirtualKeyboard))]
public sealed class VirtualKeyboardKanaSoundHandler : Component
{
    /// <summary>は and へ sound as they do in the word that is asked for.</summary>
    [Authored] bool _allowExceptionKanaSound = false;
    [Authored] GameSound? _keySound = null;

    VirtualKeyboardInputData keyboardInputData = null!;
    AudioSource source = null!;
    IExceptionInKanaPronunciation? kanaExceptionContainer;

    protected override void OnCreated()
    {
        keyboardInputData = GetInParents<VirtualKeyboardInputData>()!;
        source = GetInParents<AudioSource>()!;
        if (_allowExceptionKanaSound) kanaExceptionContainer = GetInParents<IExceptionInKanaPronunciation>();
    }

    protected override void OnStart() => Get<VirtualKeyboard>()!.KeyPressed.Quiet(2).Subscribe(OnKeyPressed).AddTo(this);

    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();

    public void OnKeyPressed(KeyboardKey key)
    {
        if (GameOptions.Instance.KanaSoundKeyboardEnable.Value && (key is KeyboardDakutenKey || key is KeyboardCharKey { Value: var kana } && kana.IsKana())) PlayLastCharAudio();
        else if (_keySound is not null) UIButtonSoundPlayer.Instance?.Click(_keySound);
    }

    public void PlayLastCharAudio()
    {
        if (keyboardInputData.Value is [.., var last]) ProcessChar(last);
    }

    public void ProcessChar(char c) =>
        KanaAudioUtils.PlayKanaSound(OverrideCharIfNeeded(c), keyboardInputData.Value is [.., var previous, _] ? previous : '\0', source);

    public char OverrideCharIfNeeded(char c) => c switch
    {
        'は' when kanaExceptionContainer?.IsHaException() == true => 'わ',
        'へ' when kanaExceptionContainer?.IsHeException() == true => 'え',
        _ => c,
    };
}
