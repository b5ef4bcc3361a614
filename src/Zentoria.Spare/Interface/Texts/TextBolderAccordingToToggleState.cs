/*
 * Reads the toggle each time it is enabled and follows its changes through a subscription made at
 * start.
 */
using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Texts;

/// <summary>Bold while the toggle above is on.</summary>
public sealed class TextBolderAccordingToToggleState : BasicText
{
    Toggle toggle = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Found at creation because OnEnabled already reads it.
        toggle = GetInParents<Toggle>()!;
    }

    protected override void OnEnabled() => SetBold(toggle.IsOn);

    protected override void OnStart() => toggle.Changed.Subscribe(SetBold).AddTo(this);
}
