using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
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
