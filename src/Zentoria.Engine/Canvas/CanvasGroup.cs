/*
 * Hangs itself on its object's RectTransform while enabled, where the renderer and the survey find
 * it and multiply its Alpha into everything below. The object must have a RectTransform, or the
 * casts throw.
 */
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Fades, locks or lets presses through everything of one object at once.</summary>
public sealed class CanvasGroup : Component
{
    [Authored] float _alpha = 1;
    [Authored] bool _interactable = true;
    [Authored] bool _blocksPresses = true;

    public float Alpha { get => _alpha; set => _alpha = Math.Clamp(value, 0, 1); }
    public bool Interactable { get => _interactable; set => _interactable = value; }
    public bool BlocksPresses { get => _blocksPresses; set => _blocksPresses = value; }

    protected override void OnEnabled() => ((RectTransform)Transform).CanvasGroup = this;

    protected override void OnDisabled() => ((RectTransform)Transform).CanvasGroup = null;
}
