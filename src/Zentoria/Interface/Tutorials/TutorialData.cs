using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Tutorials;

/// <summary>Something explained step by step, once.</summary>
public sealed class TutorialData : DataAsset
{
    [Authored] string _key = "";
    [Authored] bool _screenStackShouldBeClosed = false;
    [Authored] UIScreen[] _screensToBeClosed = [];
    [Authored] TutorialStep[] _steps = [];

    /// <summary>The name by which save slots remember the tutorial.</summary>
    public string Key => _key;

    /// <summary>Whether all screens close when it begins; otherwise only <see cref="ScreensToBeClosed"/> do.</summary>
    public bool ScreenStackShouldBeClosed => _screenStackShouldBeClosed;

    public IReadOnlyList<UIScreen> ScreensToBeClosed => _screensToBeClosed;
    public IReadOnlyList<TutorialStep> Steps => _steps;
    public int NSteps => _steps.Length;

    public TutorialStep GetStep(int index) => _steps[index];
}
