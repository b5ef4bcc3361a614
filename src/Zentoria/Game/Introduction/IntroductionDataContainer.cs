using Zentoria.Interface.Features;

namespace Zentoria.Game.Introduction;

/// <summary>Leads through the introduction. Everything it shows follows its three events.</summary>
public sealed class IntroductionDataContainer : Component
{
    readonly Subject<IntroductionData.Step> _onStepChanged = new();
    readonly Subject<bool> _onIntroductionStarted = new();
    readonly Subject<bool> _onIntroductionFinished = new();

    [Authored] IntroductionData _introductionData = null!;
    [Authored] FeatureData _dictionaryFeature = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;

    int _totalSteps;
    bool _isReplay;

    public Observable<IntroductionData.Step> OnStepChanged => _onStepChanged;

    /// <summary>Tells whether it is a replay.</summary>
    public Observable<bool> OnIntroductionStarted => _onIntroductionStarted;

    /// <summary>Tells whether it was the first time.</summary>
    public Observable<bool> OnIntroductionFinished => _onIntroductionFinished;

    public int CurrentStepIndex { get; private set; }
    public bool IsReplay => _isReplay;

    public void StartIntroduction()
    {
        _isReplay = GetIsReplay();
        _totalSteps = _introductionData.TotalSteps;
        ChangeStep(_introductionData.GetFirstStepIndex(_isReplay));
        _onIntroductionStarted.OnNext(_isReplay);
    }

    /// <summary>Whoever has come as far as the dictionary has seen it before.</summary>
    public bool GetIsReplay() => _featureSavedData.IsFeatureUnlocked(_dictionaryFeature);

    public void GoToNextStep()
    {
        if (_introductionData.IsLastStep(CurrentStepIndex, _isReplay)) FinishIntroduction();
        else ChangeStep(FindStep(1));
    }

    public void ReturnToPreviousStep()
    {
        if (!_introductionData.IsFirstStep(CurrentStepIndex, _isReplay)) ChangeStep(FindStep(-1));
    }

    public void FinishIntroduction() => _onIntroductionFinished.OnNext(!_isReplay);

    public IntroductionData.Step? GetStep(int stepIndex) => stepIndex < _totalSteps ? _introductionData.GetStep(stepIndex) : null;

    public IntroductionData.Step? ChangeStep(int stepIndex)
    {
        if (GetStep(stepIndex) is not { } step) return null;
        CurrentStepIndex = stepIndex;
        _onStepChanged.OnNext(step);
        return step;
    }

    /// <summary>The nearest step in one direction that is not left out.</summary>
    int FindStep(int direction)
    {
        var index = CurrentStepIndex;
        do index += direction;
        while (_isReplay && _introductionData.GetStep(index).SkipInReplay);
        return index;
    }
}
