using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Things;

/// <summary>Shows whom or what the player would turn to now, says what they would do, and does it.</summary>
public sealed class InteractionButton : BasicButton
{
    const float paleLight = 88;

    [Authored] Image _interactibleImage = null!;
    [Authored] Image _backgroundImage = null!;
    /// <summary>For what has no picture of its own, such as a part of a wall.</summary>
    [Authored] Sprite? _unpicturedImage = null;
    /// <summary>For whoever speaks from behind a door.</summary>
    [Authored] Sprite? _unseenImage = null;
    [Authored] SKColor _unpicturedColor = SKColors.White;
    [Authored] NPCReactiveDataContainer _npcData = null!;
    [Authored] Text _deed = null!;
    [Authored] GameText _talk = new();
    [Authored] GameText _look = new();
    [Authored] GameText _getOn = new();
    [Authored] GameText _light = new();
    [Authored] Interactor? _interactor;

    protected override void ClickAction() => _interactor?.Get<InteractionController>()?.Interact();

    public void Init(IInteractable interactable, Interactor? interactor)
    {
        _interactor = interactor;
        var isUnseen = interactable.Transform.Object.Get<PersonRenderer>() is { Enabled: false };
        var person = interactable.Image is null && !isUnseen ? interactable as NPCInteractable : null;
        _interactibleImage.Sprite = interactable.Image ?? (isUnseen ? _unseenImage : _unpicturedImage);
        _interactibleImage.Color = interactable.Image is null ? _unpicturedColor : GetTint(interactable);
        _interactibleImage.Enabled = person is null;
        _npcData.Object.Active = person is not null;
        if (person is not null) _npcData.SetValue(person.NpcData);
        _backgroundImage.Color = Pale(interactable.Color);
        _deed.Value = interactable switch
        {
            NPCInteractable => _talk,
            CarrierInteractable => _getOn,
            Lamp => _light,
            _ => _look,
        };
    }

    /// <summary>Of a strong colour only a hint, as picture and word on it are dark.</summary>
    static SKColor Pale(SKColor color)
    {
        color.ToHsl(out var hue, out var saturation, out var light);
        return light < paleLight ? SKColor.FromHsl(hue, saturation, paleLight) : color;
    }

    static SKColor GetTint(IInteractable interactable) =>
        interactable.Transform.Object.GetInParents<SpriteRenderer>()?.Color ?? SKColors.White;
}

/// <summary>The button is there while there is something to turn to.</summary>
public sealed class InteractionButtonDisplayView : WidgetWithContent
{
    [Authored] InteractorTargetReactiveVariable _currentTarget = null!;
    [Authored] InteractionButton _interactionButton = null!;

    protected override void OnStart() => _currentTarget.CurrentTarget.Subscribe(target =>
    {
        var isShown = target.Exists() && target is not AutoInteractor;
        Show(isShown);
        if (isShown) _interactionButton.Init(target!, _currentTarget.Interactor);
    }).AddTo(this);
}
