using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tutorials;

/// <summary>Something explained step by step, once.</summary>
public sealed class TutorialData : DataAsset
{
    [Authored] string _key = "";
    [Authored] bool _screenStackShouldBeClosed = false;
    [Authored] UIScreen[] _screensToBeClosed = [];
    [Authored] TutorialStep[] _steps = [];

    /// <summary>What save slots remember it by.</summary>
    public string Key => _key;

    /// <summary>Whether it begins with no screen open; otherwise only <see cref="ScreensToBeClosed"/> close.</summary>
    public bool ScreenStackShouldBeClosed => _screenStackShouldBeClosed;

    public IReadOnlyList<UIScreen> ScreensToBeClosed => _screensToBeClosed;
    public IReadOnlyList<TutorialStep> Steps => _steps;
    public int NSteps => _steps.Length;

    public TutorialStep GetStep(int index) => _steps[index];
}
