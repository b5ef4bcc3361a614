using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Story.CutScenes;

/// <summary>Has a picture cover the whole window in its own shape; what stands at its very edges may be left out.</summary>
public sealed class WindowCover : Component
{
    RectTransform rect = null!;
    Vector2 authored;

    protected override void OnCreated()
    {
        rect = Object.Rect();
        authored = rect.Size;
        var screen = App.Current.Services.Get<IScreen>();
        Cover(screen);
        screen.Events.OfType<WindowEvent, WindowResized>().Subscribe(_ => Cover(screen)).AddTo(this);
    }

    void Cover(IScreen screen)
    {
        var (width, height) = (screen.Size.Width / authored.X, screen.Size.Height / authored.Y);
        var growth = Math.Max(width, height) / Math.Min(width, height);
        rect.SetSize(Axis.Horizontal, authored.X * growth);
        rect.SetSize(Axis.Vertical, authored.Y * growth);
    }
}
