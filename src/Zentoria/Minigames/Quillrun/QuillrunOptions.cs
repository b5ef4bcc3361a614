using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.Minigames.Quillrun;

public sealed class QuillrunOptions
{
    static readonly AppLocal<QuillrunOptions> instance = new(static () => new QuillrunOptions());

    public static QuillrunOptions Instance => instance.Value;

    public BoolOption ZenMode { get; } = new("quillrunZen", false);
    public BoolOption MuteMusic { get; } = new("muteQuillrunMusic", false);

    /// <summary>Two taps throw a note away.</summary>
    public BoolOption DoubleClickGarbage { get; } = new("doubleClickGarbageRavelin", true);
}

public sealed class QuillrunZenModeSetter : ZenModeSetter
{
    protected override ReadOnlyValue<bool> IsEnabledProperty => QuillrunOptions.Instance.ZenMode.Property;
}

public sealed class QuillrunMusicMuter : MinigameMusicMuter
{
    protected override ReadOnlyValue<bool> IsMuteProperty => QuillrunOptions.Instance.MuteMusic.Property;
}

public sealed class QuillrunZenModeOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => QuillrunOptions.Instance.ZenMode.Property;

    protected override void SetEnabled(bool isEnabled) => QuillrunOptions.Instance.ZenMode.SetValue(isEnabled);
}

public sealed class QuillrunMuteMusicOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => QuillrunOptions.Instance.MuteMusic.Property;

    protected override void SetEnabled(bool isEnabled) => QuillrunOptions.Instance.MuteMusic.SetValue(isEnabled);
}

public sealed class QuillrunGarbageClickOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => QuillrunOptions.Instance.DoubleClickGarbage.Property;

    protected override void SetEnabled(bool isEnabled) => QuillrunOptions.Instance.DoubleClickGarbage.SetValue(isEnabled);
}
