using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

/// <summary>Shows settings that only matter with vertical synchronisation, or only without.</summary>
public sealed class VSyncRelatedDisplayer : WidgetWithContent
{
    [Authored] bool _showIfEnabled = false;

    protected override void OnStart() => DisplayOptions.Instance.VSyncEnabled.Property.Subscribe(x => Show(x == _showIfEnabled)).AddTo(this);
}

/// <summary>A black sheet over the whole screen that makes it as dark as the player likes.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class BrightnessCanvasView : Component
{
    const float minOpacity = .7f;

    protected override void OnStart()
    {
        var canvasGroup = Get<CanvasGroup>()!;
        DisplayOptions.Instance.Brightness.Property.Subscribe(x => canvasGroup.Alpha = minOpacity * (1 - Math.Clamp(x, 0, 1))).AddTo(this);
    }
}
