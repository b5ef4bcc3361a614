using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;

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
    float home;

    protected override void OnStart() => home = Transform.LocalPosition.X;

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current?.Bounds is not { } seen || Object.Parent is not { } speaker) return;
        var (at, half) = (speaker.Transform.Position.X, ((RectTransform)Transform).Rect.Width * Transform.LocalScale.X / 2);
        var isSeen = at > seen.Min.X && at < seen.Max.X;
        Transform.LocalPosition = Transform.LocalPosition with { X = isSeen ? Math.Clamp(at + home, seen.Min.X + half, seen.Max.X - half) - at : home };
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
