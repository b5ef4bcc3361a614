using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.Introduction;

/// <summary>Shows its picture during steps of its kinds. The next picture fades in over it, so it stays a little longer.</summary>
public sealed class IntroductionScreenDisplayer : WidgetWithContent
{
    readonly SerialDisposable leaving = new();

    [Authored] IntroductionScreenType[] _types = [];
    [Authored] float _stayDuration = 0;
    [Authored] CanvasGroup? _group = null;

    bool isShown;

    public bool ShouldBeSeen(IntroductionScreenType screenType) => Array.IndexOf(_types, screenType) >= 0;

    public void OnScreenChanged(IntroductionScreenType screenType)
    {
        var shouldBeSeen = ShouldBeSeen(screenType);
        if (shouldBeSeen == isShown) return;
        isShown = shouldBeSeen;
        if (isShown) Appear();
        else Leave();
    }

    protected override void OnCreated()
    {
        leaving.AddTo(this);
        GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(step => OnScreenChanged(step.ScreenType)).AddTo(this);
        Hide();
    }

    void Appear()
    {
        leaving.Disposable = null;
        Hide();
        Object.SiblingIndex = int.MaxValue;
        _group?.Interactable = true;
        Show(true);
    }

    void Leave()
    {
        _group?.Interactable = false;
        leaving.Disposable = Later.Seconds(_stayDuration, Hide);
    }
}
