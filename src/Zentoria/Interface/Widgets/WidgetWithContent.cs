namespace Zentoria.Interface.Widgets;

/// <summary>Shows and hides one object and itself stays awake, so that it can show it again.</summary>
public class WidgetWithContent : Component
{
    [Authored] SceneObject? _content = null;

    public virtual void Show(bool show)
    {
        if (_content == null) throw new InvalidOperationException($"Content missing from widget: {Object.HierarchyName}");
        _content.Active = show;
        if (show) OnShow();
        else OnHide();
    }

    public void Hide() => Show(false);

    public bool IsShown() => _content is { Active: true };

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }
}
