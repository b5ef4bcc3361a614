using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Tutorials;

/// <summary>Whether a tutorial runs, also while it waits between two steps.</summary>
public sealed class TutorialStatusData : AppWide<TutorialStatusData>
{
    readonly ObservableValue<bool> isTutorialRunning = new();

    public ReadOnlyValue<bool> IsTutorialRunning => isTutorialRunning;

    /// <summary>Whoever presses something meanwhile wants to read on.</summary>
    public bool IsBeingTyped { get; set; }

    public void SetIsTutorialRunning(bool isRunning) => isTutorialRunning.SetValue(isRunning);
}

public sealed class TutorialOptions : AppWide<TutorialOptions>
{
    public readonly BoolOption Enable = new("tutoEnable", true, beginsAnew: true);
}
