using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Texts.DropDowns;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Dartfold;

/// <summary>Shows how the kana is read when the game is over, and in zen mode after a while.</summary>
public sealed class KunaiKanaRomanjiViewSwitcher : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] SceneObject _romanjiView = null!;
    [Authored] ZenModeReactiveVariable _zenMode = null!;
    [Authored] DartfoldConfig _config = null!;

    protected override void OnEnabled()
    {
        _romanjiView.Active = false;
        _events.GameStateProperty.Where(static x => x == GameState.GameOver).Subscribe(_ => _romanjiView.Active = true).AddToEnabled(this);
        if (_zenMode.Value) Later.Seconds(_config.DelayBetweenRevealingAnswerInZenModeMs / 1000f, () => _romanjiView.Active = true).AddToEnabled(this);
    }
}

/// <summary>A list from which one value of an option is chosen.</summary>
public abstract class DartfoldDropdown : ReactiveTextMeshDropdown
{
    protected abstract StringOption Option { get; }
    protected abstract string[] Values { get; }
    protected abstract string[] TextKeys { get; }

    protected override ReadOnlyValue<int> ReactiveProperty => Option.Property.Map(x => Array.IndexOf(Values, x));

    protected override string[]? GetOptions() => Array.ConvertAll(TextKeys, static x => new LocalizedString(x).ToString());

    protected override void SetValue(int value) => Option.SetValue(Values[value]);
}

public sealed class DartfoldSelectionDropdown : DartfoldDropdown
{
    protected override StringOption Option => DartfoldOptions.Instance.KanaSelectionOption;
    protected override string[] Values => [DartfoldOptions.OnlyUnlocked, DartfoldOptions.All, DartfoldOptions.Custom];
    protected override string[] TextKeys => ["Dartfold/Options/OnlyUnlocked", "Dartfold/Options/All", "Dartfold/Options/Custom"];

    /// <summary>A value from another version is shown as the first one, not as nothing.</summary>
    protected override ReadOnlyValue<int> ReactiveProperty => base.ReactiveProperty.Map(static x => Math.Max(0, x));
}

public sealed class DartfoldTypeDropdown : DartfoldDropdown
{
    protected override StringOption Option => DartfoldOptions.Instance.KanaTypeOption;
    protected override string[] Values => [DartfoldOptions.All, DartfoldOptions.Hiragana, DartfoldOptions.Katakana];
    protected override string[] TextKeys => ["Dartfold/Options/BothScripts", "Kana/Hiragana", "Kana/Katakana"];
}

public sealed class DartfoldDigramsCheckbox : OptionToggle
{
    protected override BoolOption Option => DartfoldOptions.Instance.IncludeDigramsOption;
}

public sealed class DartfoldZenModeOptionToggle : OptionToggle
{
    protected override BoolOption Option => DartfoldOptions.Instance.ZenMode;
}

public sealed class DartfoldMuteMusicOptionToggle : OptionToggle
{
    protected override BoolOption Option => DartfoldOptions.Instance.MuteMusic;
}

public sealed class DartfoldKanaNumberView : BasicText
{
    const string locaKey = "Dartfold/Options/KanaNumber";

    [Authored] DartfoldPool _kanaPool = null!;

    protected override void OnStart() => _kanaPool.Property
        .Subscribe(x => SetText(new LocalizedString(locaKey).WithParameters([("#VALUE", x.Length.ToCultureString())]))).AddTo(this);
}

public sealed class DartfoldStartButtonSwitcher : Component
{
    [Authored] SceneObject _startButton = null!;
    [Authored] SceneObject _lockedStartButton = null!;
    [Authored] DartfoldPool _kanaPool = null!;

    protected override void OnStart() => _kanaPool.Property.Subscribe(x =>
    {
        _startButton.Active = x.Length > 0;
        _lockedStartButton.Active = x.Length == 0;
    }).AddTo(this);
}

/// <summary>Shows the button for the player's own mix in place of the options that would narrow it down.</summary>
public sealed class DartfoldCustomSelectionButtonDisplayer : Component
{
    [Authored] SceneObject _kanaTypeDropdown = null!;
    [Authored] SceneObject _selectionButton = null!;
    [Authored] SceneObject _includeDigramsObject = null!;

    protected override void OnStart() => DartfoldOptions.Instance.KanaSelectionOption.Property.Subscribe(x =>
    {
        var isCustom = x == DartfoldOptions.Custom;
        _selectionButton.Active = isCustom;
        _kanaTypeDropdown.Active = _includeDigramsObject.Active = !isCustom;
    }).AddTo(this);
}
