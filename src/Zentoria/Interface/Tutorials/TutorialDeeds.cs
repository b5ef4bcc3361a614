using Zentoria.Interface.Keyboards;

namespace Zentoria.Interface.Tutorials;

/// <summary>What explanations ask the player to try.</summary>
public static class TutorialDeeds
{
    public const string Walk = "walk";
    public const string Talk = "talk";
    public const string Write = "write";
}

/// <summary>Notices that something is being written, be it typed or on the keys of the screen.</summary>
[Requires(typeof(VirtualKeyboardInputData))]
public sealed class WritingNotice : Component
{
    protected override void OnEnabled() => Get<VirtualKeyboardInputData>()!.OnValueChanged.Where(static x => x.Text.Length > 0)
        .Subscribe(static _ => TutorialManager.Instance?.Note(TutorialDeeds.Write)).AddToEnabled(this);
}
