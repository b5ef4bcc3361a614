using Zentoria.Engine.Canvas;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Interface.Tutorials;

/// <summary>Points at the button that a step waits for. The arrow is drawn pointing up.</summary>
public sealed class TutorialArrowDisplayer : Component
{
    const float deltaPositionPixel = 30;
    const int framesOfLayout = 3;

    [Authored] RectTransform _arrowTransform = null!;
    [Authored] TextTyper _textTyper = null!;
    [Authored] StringDataHolder _defaultButtonKey = null!;

    /// <summary>Where the arrow stands: above the button when the panel is at the top, below it when the panel is at the bottom.</summary>
    public static Vector2 GetArrowPosition(TutorialStep.Position boxPosition, RectTransform buttonRect, TutorialStep.HorizontalPosition arrowHorizontalPosition)
    {
        var center = buttonRect.WorldCenter;
        var size = SizeInWorld(buttonRect);
        var distance = size.Y / 2 + deltaPositionPixel;
        var y = boxPosition switch
        {
            TutorialStep.Position.Top => center.Y + distance,
            TutorialStep.Position.Bottom => center.Y - distance,
            _ => center.Y,
        };
        return new Vector2(GetArrowXPosition(arrowHorizontalPosition, center, size.X), y);
    }

    public static float GetArrowXPosition(TutorialStep.HorizontalPosition arrowHorizontalPosition, Vector2 realCenter, float width) =>
        arrowHorizontalPosition switch
        {
            TutorialStep.HorizontalPosition.Right => realCenter.X + width / 2 - deltaPositionPixel,
            TutorialStep.HorizontalPosition.Left => realCenter.X - width / 2 + deltaPositionPixel,
            _ => realCenter.X,
        };

    public static float GetArrowRotation(TutorialStep.Position boxPosition) => boxPosition == TutorialStep.Position.Top ? 180 : 0;

    protected override void OnStart()
    {
        if (TutorialManager.Instance is not { } manager) return;
        manager.CurrentTutorialStep.Subscribe(_ => Show(false)).AddTo(this);
        var resized = Observable.EveryValueChanged(CanvasSystem.Instance, static x => x.ScreenSize).Skip(1).AsUnitObservable().DelayFrame(framesOfLayout);
        _textTyper.OnFullTextTyped.Merge(resized.Where(_ => _textTyper.IsFullyTyped)).Subscribe(_ => PointFor(manager.CurrentTutorialStep.Value)).AddTo(this);
    }

    void PointFor(TutorialStep? step)
    {
        if (step is null || string.IsNullOrEmpty(step.ButtonKey) || step.ButtonKey == _defaultButtonKey.Value) return;
        if (FindButton(step) is { } button)
        {
            _arrowTransform.Position = new Vector3(GetArrowPosition(step.BoxPosition, button.Object.Rect(), step.ArrowHorizontalPositon), 0);
            _arrowTransform.LocalRotation = GetArrowRotation(step.BoxPosition);
        }
        Show(true);
    }

    void Show(bool show) => _arrowTransform.Object.Active = show;

    static TutorialNextStepButton? FindButton(TutorialStep step) => App.Current.Scenes.FindComponents<TutorialNextStepButton>()
        .Find(x => x.Key == step.ButtonKey && (step.ButtonIndexArrow < 0 || x.Object.SiblingIndex == step.ButtonIndexArrow));

    static Vector2 SizeInWorld(RectTransform rect) => rect.Size * new Vector2(rect.LossyScale.X, rect.LossyScale.Y);
}
