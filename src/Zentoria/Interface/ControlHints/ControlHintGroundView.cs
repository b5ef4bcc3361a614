using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.ControlHints;

/// <summary>What a key lies on where it would not be read by itself. Fingers have no key, and nothing to lie there.</summary>
[Requires(typeof(Image))]
public sealed class ControlHintGroundView : Component
{
    Image ground = null!;
    Text name = null!;

    protected override void OnCreated() => ground = Get<Image>()!;

    protected override void OnStart() => name = GetInChildren<ControlHintTextView>(includeInactive: true)!.Get<Text>()!;

    protected override void OnLateFrame() => ground.Enabled = name.Value != "";
}
