using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Tutorials;

/// <summary>Whether a tutorial runs, also while it waits between two steps.</summary>
public sealed class TutorialStatusData
{
    static readonly AppLocal<TutorialStatusData> instance = new(static () => new TutorialStatusData());

    readonly ObservableValue<bool> isTutorialRunning = new();

    public static TutorialStatusData Instance => instance.Value;

    public ReadOnlyValue<bool> IsTutorialRunning => isTutorialRunning;

    public void SetIsTutorialRunning(bool isRunning) => isTutorialRunning.SetValue(isRunning);
}

public sealed class TutorialOptions
{
    static readonly AppLocal<TutorialOptions> instance = new(static () => new TutorialOptions());

    public static TutorialOptions Instance => instance.Value;

    public readonly BoolOption Enable = new("tutoEnable", true);
}
