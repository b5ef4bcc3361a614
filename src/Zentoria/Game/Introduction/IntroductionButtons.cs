using Zentoria.Engine.Canvas;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Save.Player;

namespace Zentoria.Game.Introduction;

/// <summary>
/// Settles something, and appears where one presses to read on. What was still meant for the text does not mean it, nor does the first click
/// of a pointer that has not moved since.
/// </summary>
public abstract class IntroductionChoiceButton : BasicButton
{
    double shownSince;
    Vector2? restingPlace;

    static Vector2 PointerPlace => InputUtils.GetMouseUIPosition(ignoreMobileTouchPosition: false);

    protected override void OnEnabled() => (shownSince, restingPlace) = (PressGuard.Now, PointerPlace);

    protected sealed override void ClickAction()
    {
        if (!PressGuard.IsHabitOver(shownSince)) return;
        var isResting = InputUtils.IsTouchUp() && PointerPlace == restingPlace;
        restingPlace = null;
        if (!isResting) Choose();
    }

    protected abstract void Choose();
}

public sealed class IntroductionGoToNextStepButton : BasicButton
{
    [Authored] bool _delayFrame = false;

    protected override void ClickAction() =>
        Later.Frames(_delayFrame ? 1 : 0, GetInParents<IntroductionDataContainer>()!.GoToNextStep).AddTo(this);
}

/// <summary>Shows the button that leads on, once the whole text is there and if nothing else leads on.</summary>
public sealed class IntroductionGoToNextStepButtonView : WidgetWithContent
{
    const float delayToAllowExit = 0.3f;

    readonly SerialDisposable showing = new();
    IntroductionData.Step? step;

    protected override void OnCreated()
    {
        showing.AddTo(this);
        GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(x => step = x).AddTo(this);
        var typer = GetInChildren<TextTyper>(includeInactive: true)!;
        typer.OnStartTyping.Subscribe(_ => WaitForText()).AddTo(this);
        typer.OnFullTextTyped.Subscribe(_ => showing.Disposable = Later.Seconds(delayToAllowExit, () => Show(step is { AutoNextStep: true }))).AddTo(this);
        Hide();
    }

    void WaitForText()
    {
        showing.Disposable = null;
        Hide();
    }
}

/// <summary>Goes back by as little as possible: from what is open, then a page, then a step.</summary>
public sealed class IntroductionBackButton : BasicButton
{
    [Authored] TextTyper _typer = null!;
    [Authored] UIScreenStack _stack = null!;

    protected override void ClickAction()
    {
        if (_stack.CloseLast(isReplace: false, isBack: true)) return;
        if (!_typer.ReturnToPreviousPage(withTyping: false)) GetInParents<IntroductionDataContainer>()!.ReturnToPreviousStep();
    }
}

public sealed class IntroductionBackButtonView : WidgetWithContent
{
    protected override void OnCreated()
    {
        GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(step => Show(step.CanGoBack)).AddTo(this);
        Hide();
    }
}

/// <summary>Whoever sees the introduction again may leave it at any time.</summary>
public sealed class IntroductionExitButtonView : WidgetWithContent
{
    protected override void OnCreated()
    {
        GetInParents<IntroductionDataContainer>()!.OnIntroductionStarted.Take(1).Subscribe(Show).AddTo(this);
        Hide();
    }
}

/// <summary>Offers the player a name.</summary>
public sealed class IntroductionPlayerNameButton : IntroductionChoiceButton
{
    [Authored] string _key = "";
    [Authored] CharacterNameSavedDataHolder _saveData = null!;

    string name = "";

    protected override void OnCreated()
    {
        name = new LocalizedString(_key);
        GetInChildren<Text>(includeInactive: true)!.Value = name;
    }

    protected override void Choose() => _saveData.ChangeName(name);
}

/// <summary>The player likes what they look like. Keys show that this is chosen before they use it.</summary>
public sealed class IntroductionPlayerSkinButton : IntroductionChoiceButton
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The press that has ended the text shows what is chosen a frame later.
        Later.Frames(2, static () => UINavigator.Instance?.LeaveChoiceToPlayer()).AddToEnabled(this);
    }

    protected override void Choose() => GetInParents<IntroductionDataContainer>()!.GoToNextStep();
}

/// <summary>Leads on to the next step as soon as the player has a name, wherever it was chosen.</summary>
public sealed class IntroductionGoToNextStepAfterValidatePlayerNameHandler : Component
{
    readonly SerialDisposable names = new();

    [Authored] UIScreen _playerNameScreen = null!;
    [Authored] CharacterNameSavedDataHolder _saveData = null!;

    protected override void OnCreated() => names.AddTo(this);

    protected override void OnEnabled() => names.Disposable = _saveData.OnNameChanged.Subscribe(_ =>
    {
        _playerNameScreen.Close();
        GetInParents<IntroductionDataContainer>()!.GoToNextStep();
    });

    protected override void OnDisabled() => names.Disposable = null;
}
