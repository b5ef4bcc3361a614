using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Rating;

/// <summary>Asks the player to rate the game, at need on the page of its store.</summary>
public sealed class InAppRatingOpener : TriggerableAction
{
    const double timeoutSeconds = 5;

    [Authored] GameAppData _currentAppData = null!;
    [Authored] bool _openStorePageIfError = false;

    public override void Trigger(SceneObject? source)
    {
        var tooLate = Observable.Timer(TimeSpan.FromSeconds(timeoutSeconds)).Select(static _ => false);
        AppRatingManager.Instance.RateCurrentApp().OnErrorResumeAsFailure().Merge(tooLate).Take(1).Subscribe(
            shown => { if (!shown) OpenStorePage(); },
            result => { if (result.IsFailure) OpenStorePage(); }).AddTo(this);
    }

    protected override void OnStart() => AppRatingManager.Instance.Init().Take(1).Subscribe().AddTo(this);

    void OpenStorePage()
    {
        if (_openStorePageIfError) _currentAppData.OpenCurrentAppRatingPage();
    }
}
