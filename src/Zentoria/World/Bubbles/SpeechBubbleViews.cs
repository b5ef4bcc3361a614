using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Bubbles;

public sealed class SpeechBubbleTextView : WidgetWithContent
{
    [Authored] TextTyper _text = null!;

    protected override void OnStart() => GetInParents<BubbleDialogueDataContainer>()!.Property.Subscribe(dialogue =>
    {
        Show(dialogue is IHasText);
        if (dialogue is IHasText text) _text.Type(text.GetText());
    }).AddTo(this);
}

/// <summary>Moves the bubble of somebody at the edge of the picture far enough to be read.</summary>
public sealed class SpeechBubbleKeeper : Component
{
    /// <summary>At the top stand the task and, during a scene, the dark bar. They cover this share of the picture, however near that is.</summary>
    const float coveredAbove = .0735f;

    Vector2 home;

    protected override void OnStart() => home = Transform.LocalPosition.ToVector2();

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current?.Bounds is not { } seen || Object.Parent is not { } speaker) return;
        var at = speaker.Transform.Position.ToVector2();
        var place = seen.Contains(at) ? Kept(at + home, seen) - at : home;
        Transform.LocalPosition = Transform.LocalPosition with { X = place.X, Y = place.Y };
    }

    Vector2 Kept(Vector2 place, Bounds seen)
    {
        var half = ((RectTransform)Transform).GetWidthAndHeightInWorldUnits() / 2;
        return new Vector2(Math.Clamp(place.X, seen.Min.X + half.X, seen.Max.X - half.X), Math.Min(place.Y, seen.Max.Y - seen.Height * coveredAbove - half.Y));
    }
}

public sealed class SpeechBubblePauseToggleButton : BasicButton
{
    protected override void ClickAction() => GetInParents<SpeechBubbleDisplayer>()!.TogglePause();
}

/// <summary>Marks a bubble that the player holds.</summary>
[Requires(typeof(Image))]
public sealed class SpeechBubblePausedMaterialSwitcher : Component
{
    [Authored] Material? _pauseMaterial = null;

    Image image = null!;
    Material? defaultMaterial;

    protected override void OnCreated()
    {
        image = Get<Image>()!;
        defaultMaterial = image.Material;
    }

    protected override void OnEnabled() => GetInParents<SpeechBubbleDisplayer>()!.IsPausedProperty
        .Subscribe(isPaused => image.Material = isPaused ? _pauseMaterial : defaultMaterial).AddToEnabled(this);
}
