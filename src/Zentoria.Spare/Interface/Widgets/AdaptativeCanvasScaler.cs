using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform.Windowing;

namespace Zentoria.Interface.Widgets;

/// <summary>Lets the canvas follow the width of high screens and the height of broad ones, so that all of it stays visible.</summary>
[Requires(typeof(CanvasScaler))]
public sealed class AdaptativeCanvasScaler : Component
{
    public const float BaseScreenRatio = 16 / 9f;

    [Authored] float _matchHighScreen = 0;
    [Authored] float _matchLargeScreen = 1;

    Vector2 screenSize = CanvasSystem.Instance.ScreenSize;

    public bool IsMatchingWithHeight() => screenSize.X / screenSize.Y > BaseScreenRatio;

    protected override void OnCreated()
    {
        Match();
        App.Current.Services.Find<IScreen>()?.Events.OfType<WindowEvent, WindowResized>().Subscribe(x =>
        {
            screenSize = new Vector2(x.Width, x.Height);
            Match();
        }).AddTo(this);
    }

    void Match() => Get<CanvasScaler>()!.Match = IsMatchingWithHeight() ? _matchLargeScreen : _matchHighScreen;
}
