using System.Globalization;
using Zentoria.Interface.Features;
using Zentoria.Save.Player;

namespace Zentoria.Game.Introduction;

/// <summary>
/// Leads through the introduction. Everything it shows follows its three events. Whoever left the game in the middle goes on
/// there.
/// </summary>
public sealed class IntroductionDataContainer : Component
{
    const string savedStep = "introduction";

    readonly Subject<IntroductionData.Step> onStepChanged = new();
    readonly Subject<bool> onIntroductionStarted = new();
    readonly Subject<bool> onIntroductionFinished = new();

    [Authored] IntroductionData _introductionData = null!;
    [Authored] FeatureData _dictionaryFeature = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;
    [Authored] JsonStringDictionarySavedData? _savedTexts = null;

    int totalSteps;
    bool isReplay;

    public Observable<IntroductionData.Step> OnStepChanged => onStepChanged;

    /// <summary>Tells whether it is a replay.</summary>
    public Observable<bool> OnIntroductionStarted => onIntroductionStarted;

    /// <summary>Tells whether it was the first time.</summary>
    public Observable<bool> OnIntroductionFinished => onIntroductionFinished;

    public int CurrentStepIndex { get; private set; }
    public bool IsReplay => isReplay;

    public void StartIntroduction()
    {
        isReplay = GetIsReplay();
        totalSteps = _introductionData.TotalSteps;
        if (isReplay || ChangeStep(ReadSavedStep()) is null) ChangeStep(_introductionData.GetFirstStepIndex(isReplay));
        onIntroductionStarted.OnNext(isReplay);
    }

    /// <summary>Whether the player has seen the introduction before, as whoever has the dictionary has.</summary>
    public bool GetIsReplay() => _featureSavedData.IsFeatureUnlocked(_dictionaryFeature);

    public void GoToNextStep()
    {
        if (_introductionData.IsLastStep(CurrentStepIndex, isReplay)) FinishIntroduction();
        else ChangeStep(FindStep(1));
    }

    public void ReturnToPreviousStep()
    {
        if (!_introductionData.IsFirstStep(CurrentStepIndex, isReplay)) ChangeStep(FindStep(-1));
    }

    public void FinishIntroduction() => onIntroductionFinished.OnNext(!isReplay);

    public IntroductionData.Step? GetStep(int stepIndex) => stepIndex < totalSteps ? _introductionData.GetStep(stepIndex) : null;

    public IntroductionData.Step? ChangeStep(int stepIndex)
    {
        if (GetStep(stepIndex) is not { } step) return null;
        CurrentStepIndex = stepIndex;
        if (!isReplay) _savedTexts?.Set(savedStep, stepIndex.ToString(CultureInfo.InvariantCulture), save: true);
        onStepChanged.OnNext(step);
        return step;
    }

    int ReadSavedStep() => int.TryParse(_savedTexts?.Get(savedStep), NumberStyles.None, CultureInfo.InvariantCulture, out var step) ? step : 0;

    /// <summary>The nearest step in one direction that is not left out.</summary>
    int FindStep(int direction)
    {
        var index = CurrentStepIndex;
        do index += direction;
        while (isReplay && _introductionData.GetStep(index).SkipInReplay);
        return index;
    }
}
