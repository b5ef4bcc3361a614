using Zentoria.Engine.Canvas;
using Zentoria.Input.Bindings;
using Zentoria.Input.Schemes;
using Zentoria.Interface.ControlHints;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Tutorials;

/// <summary>Types what is said. The player may try it meanwhile, and take another device, key or language for it.</summary>
[Requires(typeof(TextTyper))]
public sealed class TutorialStepTextView : Component
{
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] ControlBindingSaveDataHolder _bindings = null!;

    protected override void OnStart()
    {
        if (TutorialManager.Instance is not { CurrentTutorialStep: var current }) return;
        var typer = Get<TextTyper>()!;
        current.CombineLatest(typer.IsTypingProperty, static (step, isTyping) => step is not null && isTyping)
            .Subscribe(static isTyped => TutorialStatusData.Instance.IsBeingTyped = isTyped).AddTo(this);
        current.Subscribe(step =>
        {
            if (step is null) typer.ResetContent();
            else typer.Type(step.Text?.ToString());
        }).AddTo(this);
        Observable.Merge(Observable.EveryValueChanged(_playerInput, static x => InputTextLibrary.GetDeviceInUse(x.Value)).AsUnitObservable(),
            _bindings.OnActionSaved.AsUnitObservable(), _bindings.OnAllActionChanged, LanguageOptions.Instance.OnLanguageChanged).Subscribe(_ =>
            {
                if (current.Value?.Text?.ToString() is { } text && text != typer.TextProperty.Value) typer.Type(text, skipAnimation: true);
            }).AddTo(this);
    }

    protected override void OnDestroyed() => TutorialStatusData.Instance.IsBeingTyped = false;
}

/// <summary>Shows who speaks, also between two steps.</summary>
[Requires(typeof(Image))]
public sealed class TutorialStepCharacterImageView : Component
{
    protected override void OnStart()
    {
        var image = Get<Image>()!;
        TutorialManager.Instance?.CurrentTutorialStep.Where(static x => x is not null).Subscribe(step =>
        {
            var character = step!.Character as SpriteBasedTutorialCharacter;
            image.Enabled = character is not null;
            if (character is not null) image.Sprite = character.Image;
        }).AddTo(this);
    }
}

/// <summary>Lets a press anywhere finish the typing, until it is finished.</summary>
public sealed class TutorialTextTypingFinisherDisplayer : WidgetWithContent
{
    [Authored] TextTyper _typer = null!;

    protected override void OnStart()
    {
        Hide();
        TutorialManager.Instance?.CurrentTutorialStep.Subscribe(step => Show(step is { Text: not null, Deed: "" })).AddTo(this);
        _typer.OnFullTextTyped.Subscribe(_ => Hide()).AddTo(this);
    }
}
