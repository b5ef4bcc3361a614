using SkiaSharp;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Features;

/// <summary>Shows an object only while a feature is open, or only while it is not.</summary>
public sealed class FeatureObjectEnabler : Component
{
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _featureSaved = null!;
    [Authored] SceneObject _object = null!;
    [Authored] bool _disableIfUnlocked = false;

    protected override void OnCreated()
    {
        _featureSaved.Features.Cleared.Subscribe(_ => RefreshView()).AddTo(this);
        _featureSaved.Features.Added.Where(x => x.Value == _feature.Key).Subscribe(_ => RefreshView()).AddTo(this);
        RefreshView();
    }

    public bool ShouldBeShown() => _featureSaved.IsFeatureUnlocked(_feature.Key) != _disableIfUnlocked;

    public void RefreshView() => ShowObject(ShouldBeShown());

    public void ShowObject(bool show) => _object.Active = show;
}

public sealed class TriggerAfterFeatureUnlockement : BaseTrigger
{
    [Authored] FeatureData _feature = null!;
    [Authored] FeaturesSavedDataHolder _saveFeatureData = null!;
    [Authored] bool _triggerOnStartIfCompleted = false;
    [Authored] float _triggerDelaySec = 0;

    protected override void OnStart()
    {
        if (!_saveFeatureData.IsFeatureUnlocked(_feature))
            _saveFeatureData.OnFeatureUnlocked.Where(x => x == _feature).DelayInSec(_triggerDelaySec).Subscribe(_ => Trigger()).AddTo(this);
        else if (_triggerOnStartIfCompleted) Trigger();
    }
}

/// <summary>Tells the player which feature has opened.</summary>
public sealed class UnlockedFeatureFeedbackView : Component
{
    [Authored] GameText _text = new();
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] FeaturesSavedDataHolder _featureData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;

    protected override void OnCreated() => _featureData.OnFeatureUnlocked.Subscribe(Announce).AddTo(this);

    void Announce(FeatureData feature) => MicroMessageManager.Instance!.Create(_microMessage)
        .SetText(_text.ToString().Replace("#VALUE", feature.FeatureText)).SetTextColor(_color).SetSound(_featureUnlockedSound).Show();
}
