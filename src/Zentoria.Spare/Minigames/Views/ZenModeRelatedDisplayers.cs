namespace Zentoria.Minigames.Views;

/// <summary>Shows several objects only in zen mode, or only outside it.</summary>
public sealed class ZenModeRelatedDisplayers : Component
{
    [Authored] bool _hideIfZenModeIfActive = true;
    [Authored] SceneObject[] _contents = [];
    [Authored] ZenModeReactiveVariable _zenMode = null!;

    protected override void OnStart() => _zenMode.Property.Subscribe(isZen =>
    {
        foreach (var content in _contents) content.Active = isZen != _hideIfZenModeIfActive;
    }).AddTo(this);
}
