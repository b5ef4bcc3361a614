using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Texts.DropDowns;

public sealed class ScreenResolutionOptionDropdown : ReactiveTextMeshDropdown
{
    protected override ReadOnlyValue<int> ReactiveProperty => DisplayOptions.Instance.Resolution.Property;

    protected override string[] GetOptions() => [.. App.Current.Services.Get<IScreen>().Resolutions.Select(static x => x.ToSimpleString())];

    protected override void SetValue(int value) => DisplayOptions.Instance.Resolution.SetValue(value);

    /// <summary>Names the size of the window, which may be one that no screen offers.</summary>
    protected override void OnEnabled()
    {
        var size = App.Current.Services.Get<IScreen>().Size;
        Get<DropDown>()!.TextWithoutValue = $"{size.Width}x{size.Height}";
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
