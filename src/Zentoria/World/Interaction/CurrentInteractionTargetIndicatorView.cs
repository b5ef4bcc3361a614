using Zentoria.Engine.Animation;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.World.Following;

namespace Zentoria.World.Interaction;

/// <summary>Hangs a marker above what the player would interact with now.</summary>
[Requires(typeof(Interactor))]
public sealed class CurrentInteractionTargetIndicatorView : Component
{
    const float standardDeltaY = 1.25f;

    // People have no image of their own; this is their middle.
    const float middleOfPerson = 1;

    // What is written there is there to be read.
    const float overPlate = .7f;

    [Authored] Template _indicatorTemplate = null!;
    [Authored] Ease _showAnimationEase = Ease.OutExpo;
    [Authored] float _showAnimationDuration = 0.3f;
    [Authored] Ease _hideAnimatonEase = Ease.OutExpo;
    [Authored] float _hideAnimationDuration = 0.15f;

    SceneObject? indicator;

    /// <summary>Nothing while the marker is hidden.</summary>
    public IInteractable? Interactable { get; private set; }

    protected override void OnStart()
    {
        var interactor = Get<Interactor>()!;
        interactor.Target.CombineLatest(interactor.Enabled, static (target, isEnabled) => isEnabled ? target : null)
            .Quiet(1).Subscribe(Refresh).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        if (indicator is { Active: true } && Interactable.Exists() && Interactable.Transform.Object.Get<PersonRenderer>() is { } person)
            indicator.Transform.LocalPosition = OffsetAbove(Interactable) + new Vector3(0, person.Lift, 0);
    }

    void Refresh(IInteractable? interactable)
    {
        if (interactable.Exists() && !IsCompanion(interactable)) Show(interactable);
        else Hide();
    }

    /// <summary>Always a step behind: its marker would hang on the player's back all the way.</summary>
    static bool IsCompanion(IInteractable interactable) => interactable.Transform.Object.Get<TargetFollowWalkerAI>() is { IsFollowing: true };

    void Show(IInteractable interactable)
    {
        Interactable = interactable;
        // It is destroyed together with what it hung on.
        if (indicator == null) indicator = SceneObject.Instantiate(_indicatorTemplate);
        indicator.SetParent(interactable.Transform.Object);
        indicator.Transform.LocalPosition = OffsetAbove(interactable);
        indicator.Transform.Rotation = 0;
        indicator.Get<SpriteRenderer>()!.Color = interactable.Color;

        TweenRunner.Current.KillAll(indicator);
        indicator.Active = true;
        indicator.Transform.LocalScale = Vector3.Zero;
        Scale(indicator, Vector3.One, _showAnimationDuration, _showAnimationEase);
    }

    void Hide()
    {
        Interactable = null;
        if (indicator == null) return;
        var hidden = indicator;
        Scale(hidden, Vector3.Zero, _hideAnimationDuration, _hideAnimatonEase).OnComplete(() =>
        {
            if (Interactable is null) hidden.Active = false;
        });
    }

    static Vector3 OffsetAbove(IInteractable interactable)
    {
        if (interactable.Image is not { } image) return new Vector3(0, middleOfPerson + standardDeltaY, 0);
        var middle = new Vector2(image.Size.Width / 2 - image.Pivot.X, image.Size.Height / 2 - image.Pivot.Y) * interactable.Size / Sprite.PixelsPerUnit;
        return new Vector3(middle.X, middle.Y + standardDeltaY + (HasPlate(image) ? overPlate : 0), 0);
    }

    static bool HasPlate(Sprite image) => WorldSystem.Instance.Maps.TraitOf(image.Path.Replace("world/", "")) == MapTrait.Plate;

    static Tween Scale(SceneObject target, Vector3 scale, float duration, Ease ease) =>
        TweenRunner.Current.To(target, static x => x.Transform.LocalScale, static (x, value) => x.Transform.LocalScale = value, scale, duration).WithEase(ease);
}
