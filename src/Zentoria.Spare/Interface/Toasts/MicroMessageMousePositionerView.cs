using Zentoria.Engine.Canvas;
using Zentoria.Input;

namespace Zentoria.Interface.Toasts;

/// <summary>Puts the toast at the pointer when it asks for that.</summary>
public sealed class MicroMessageMousePositionerView : Component
{
    protected override void OnStart()
    {
        var canvas = GetInParents<UICanvas>()!.Root.Rect;
        this.FollowMessage(model =>
        {
            if (model is null) return;
            if (model.ShowAtMousePosition) Object.Rect().SetAtMousePosition(canvas);
            else Object.Rect().AnchoredPosition = Vector2.Zero;
        });
    }
}
