using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Things;

/// <summary>Shows whom or what the player would turn to now, says what they would do, and does it.</summary>
public sealed class InteractionButton : BasicButton
{
    const float paleLight = 88;
    /// <summary>It lies where a talk's arrow was: one press too many would begin the talk again.</summary>
    const double secondsAfterTalk = .7;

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
    [Authored] Interactor? _interactor;

    bool isBackFromTalk;
    double shownSince;

    protected override void OnEnabled() => shownSince = InputSystem.Instance.Time;

    protected override void OnDisabled() => isBackFromTalk = DialogueManager.Instance?.IsDialogueRunning == true;

    protected override void ClickAction()
    {
        if (!isBackFromTalk || InputSystem.Instance.Time - shownSince > secondsAfterTalk) Interact();
    }

    public void Interact() => _interactor?.Interact();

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
