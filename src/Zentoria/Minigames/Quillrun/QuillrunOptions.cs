using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;

namespace Zentoria.Minigames.Quillrun;

public sealed class QuillrunOptions : AppWide<QuillrunOptions>
{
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

public sealed class QuillrunZenModeOptionToggle : OptionToggle
{
    protected override BoolOption Option => QuillrunOptions.Instance.ZenMode;
}

public sealed class QuillrunMuteMusicOptionToggle : OptionToggle
{
    protected override BoolOption Option => QuillrunOptions.Instance.MuteMusic;
}

public sealed class QuillrunGarbageClickOptionToggle : OptionToggle
{
    protected override BoolOption Option => QuillrunOptions.Instance.DoubleClickGarbage;
}
