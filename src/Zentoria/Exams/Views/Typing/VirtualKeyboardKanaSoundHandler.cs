using Zentoria.Engine.Audio;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Audio;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views.Typing;

/// <summary>
/// Every key clicks, and a kana that stays for a moment is said: for え one taps through あ, い and う, which nobody means.
/// </summary>
[Requires(typeof(VirtualKeyboard))]
public sealed class VirtualKeyboardKanaSoundHandler : Component
{
    const double meant = 1 / 3d;

    /// <summary>は and へ sound as they do in the word that is asked for.</summary>
    [Authored] bool _allowExceptionKanaSound = false;
    [Authored] GameSound? _keySound = null;

    readonly SerialDisposable spoken = new();
    VirtualKeyboardInputData keyboardInputData = null!;
    AudioSource source = null!;
    IExceptionInKanaPronunciation? kanaExceptionContainer;

    protected override void OnCreated()
    {
        spoken.AddTo(this);
        keyboardInputData = GetInParents<VirtualKeyboardInputData>()!;
        source = GetInParents<AudioSource>()!;
        if (_allowExceptionKanaSound) kanaExceptionContainer = GetInParents<IExceptionInKanaPronunciation>();
    }

    protected override void OnStart() => Get<VirtualKeyboard>()!.KeyPressed.Quiet(2).Subscribe(OnKeyPressed).AddTo(this);

    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();

    public void OnKeyPressed(KeyboardKey key)
    {
        if (_keySound is not null) UIButtonSoundPlayer.Instance?.Click(_keySound);
        spoken.Disposable = GameOptions.Instance.KanaSoundKeyboardEnable.Value && IsKana(key) ? SayIfItStays(keyboardInputData.Value) : null;
    }

    public void PlayLastCharAudio()
    {
        if (keyboardInputData.TextBeforeCaret is [.., var last]) ProcessChar(last);
    }

    public void ProcessChar(char c) =>
        KanaAudioUtils.PlayKanaSound(OverrideCharIfNeeded(c), keyboardInputData.TextBeforeCaret is [.., var previous, _] ? previous : '\0', source);

    public char OverrideCharIfNeeded(char c) => c switch
    {
        'は' when kanaExceptionContainer?.IsHaException() == true => 'わ',
        'へ' when kanaExceptionContainer?.IsHeException() == true => 'え',
        _ => c,
    };

    /// <summary>The next kana may have been pressed just now; it has its own turn. Nobody is talked over.</summary>
    IDisposable SayIfItStays(string written) => Later.Seconds(meant, () =>
    {
        if (keyboardInputData.Value == written && AudioEvents.Instance.CurrentVoicesRunningCount == 0) PlayLastCharAudio();
    });

    static bool IsKana(KeyboardKey key) => key is KeyboardDakutenKey || key is KeyboardCharKey { Value: var kana } && kana.IsKana();
}
