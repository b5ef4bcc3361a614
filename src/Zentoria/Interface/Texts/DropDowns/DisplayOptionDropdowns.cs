using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Texts.DropDowns;

public sealed class ScreenResolutionOptionDropdown : ReactiveTextMeshDropdown
{
    const int none = -1;

    static IScreen Screen => App.Current.Services.Get<IScreen>();

    static IntOption Option => DisplayOptions.Instance.Resolution;

    protected override ReadOnlyValue<int> ReactiveProperty => Option.Property;

    protected override string[] GetOptions() => [.. Screen.Resolutions.Select(static x => x.ToSimpleString())];

    /// <summary>The same size as before is a choice, too, once the window has another.</summary>
    protected override void SetValue(int value)
    {
        if (Option.Value == value) Option.Assume(none);
        Option.SetValue(value);
    }

    protected override void OnEnabled() =>
        Screen.Events.Where(static x => x is WindowResized).AsUnitObservable().Prepend(Unit.Default).Subscribe(_ => ShowSize()).AddToEnabled(this);

    /// <summary>Names the size of the window, which may be one that no screen offers, and that nobody chose here.</summary>
    void ShowSize()
    {
        var (dropdown, size, chosen) = (Get<DropDown>()!, Screen.Size, Screen.Resolutions.ElementAtOrDefault(Option.Value));
        dropdown.TextWithoutValue = $"{size.Width}x{size.Height}";
        dropdown.SetWithoutNotify((chosen.Width, chosen.Height) == (size.Width, size.Height) ? Option.Value : none);
    }
}

/// <summary>The choice of the interface's shape. The authored texts of its drop-down stand in the same order.</summary>
public sealed class SmallUIRatioOptionDropdown : ReactiveTextMeshDropdown
{
    static readonly string[] ratios = ["None", "16:9", "4:3", "5:4", "16:10"];

    protected override ReadOnlyValue<int> ReactiveProperty =>
        DisplayOptions.Instance.SmallUIRatio.Property.Map(static x => Math.Max(0, Array.IndexOf(ratios, x)));

    protected override string[]? GetOptions() => null;

    protected override void SetValue(int value) => DisplayOptions.Instance.SmallUIRatio.SetValue(ratios[value]);
}
