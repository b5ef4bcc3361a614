using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Tutorials;

/// <summary>
/// Darkens what cannot be used during a step: the screen around one element with four masks, which hang on the four edges of its
/// rectangle, or all of it while the step only waits to be read.
/// </summary>
public sealed class TutorialHighlighterView : WidgetWithContent
{
    const float paddingPixels = 10;

    /// <summary>The element may have appeared with the step and must first be laid out.</summary>
    const int framesBefore = 3;

    [Authored] RectTransform _left = null!;
    [Authored] RectTransform _right = null!;
    [Authored] RectTransform _top = null!;
    [Authored] RectTransform _bottom = null!;

    public void DisplayHighlighterIfNeeded(TutorialStep? step)
    {
        if (step is null || (string.IsNullOrEmpty(step.HighlightedElementKey) && step.Deed != ""))
        {
            Hide();
            return;
        }
        if (string.IsNullOrEmpty(step.HighlightedElementKey))
        {
            DarkenAll();
            Show(true);
            return;
        }
        if (FindElement(step) is not { } element) return;
        HighlightElement(element.RectTransform);
        PreselectElementIfPossible(element);
        Show(true);
    }

    /// <summary>The masks meet between two pixels; anywhere else light would fall through the seam.</summary>
    public void HighlightElement(RectTransform target)
    {
        var own = Object.Rect();
        var half = target.Size * Scale(target) / 2 + new Vector2(paddingPixels) * Scale(own);
        var (from, to) = (Vector2.Round(target.WorldCenter - half), Vector2.Round(target.WorldCenter + half));
        var (low, high) = (own.FromScreen(from) - own.Rect.Min, own.FromScreen(to) - own.Rect.Min);
        _left.SetSize(Axis.Horizontal, low.X);
        _right.SetSize(Axis.Horizontal, own.Width - high.X);
        Place(_top, own.Height - high.Y);
        Place(_bottom, low.Y);

        void Place(RectTransform mask, float height)
        {
            mask.Position = mask.Position with { X = (from.X + to.X) / 2 };
            mask.SetSize(Axis.Horizontal, high.X - low.X);
            mask.SetSize(Axis.Vertical, height);
        }
    }

    void DarkenAll()
    {
        _left.SetSize(Axis.Horizontal, Object.Rect().Width);
        foreach (var mask in (RectTransform[])[_right, _top, _bottom]) mask.SetSize(Axis.Horizontal, 0);
    }

    public void PreselectElementIfPossible(TutorialHighlightedElement target) => target.Preselect();

    protected override void OnStart()
    {
        Hide();
        if (TutorialManager.Instance is not { } manager) return;
        manager.OnTutorialFinished.Subscribe(_ => Hide()).AddTo(this);
        manager.CurrentTutorialStep.CombineLatest(Observable.EveryValueChanged(CanvasSystem.Instance, static x => x.ScreenSize), static (step, _) => step)
            .DelayFrame(framesBefore).Subscribe(DisplayHighlighterIfNeeded).AddTo(this);
    }

    static TutorialHighlightedElement? FindElement(TutorialStep step) => App.Current.Scenes.FindComponents<TutorialHighlightedElement>()
        .Find(x => x.Key == step.HighlightedElementKey && (step.HighlightedElementIndex < 0 || x.GetIndex() == step.HighlightedElementIndex));

    static Vector2 Scale(RectTransform rect) => new(rect.LossyScale.X, rect.LossyScale.Y);
}
