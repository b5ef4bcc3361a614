/*
 * Connects the survey's controls, and the option for its button, with the data behind them. The
 * input field and the send button look for their data container among their parents, so they must
 * be placed below one: the field passes its text to the question, and the button follows the
 * survey's status and asks for the sending. The option is shared through SurveyOptions.Instance,
 * where the toggle writes it and the object switcher reacts to it.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Surveys;

/// <summary>Answers with what is typed into the field beside it. It is empty whenever it is shown.</summary>
[Requires(typeof(InputField))]
public sealed class SurveyInputField : Component
{
    protected override void OnEnabled()
    {
        var (field, question) = (Get<InputField>()!, GetInParents<SurveyQuestionDataContainer>()!);
        field.CharacterLimit = question.Question.LimitChar;
        field.SetWithoutNotify("");
        // Emptying the field notified nobody, so the question is told by hand; otherwise it would
        // keep an answer from an earlier showing.
        question.Answer("");
        field.Changed.Subscribe(question.Answer).AddToEnabled(this);
    }
}

public sealed class SurveySendButton : BasicButton
{
    /// <summary>
    /// Looked up on first use and then kept, so the button must already be below its container by
    /// then.
    /// </summary>
    SurveyDataContainer Data => field ??= GetInParents<SurveyDataContainer>()!;

    protected override void OnEnabled() => Data.Status.Subscribe(x => Enable(x == SurveyStatus.OK)).AddToEnabled(this);

    /// <summary>Sends a frame later, when a field that is still typed into has told its last change.</summary>
    protected override void ClickAction() => Observable.NextFrame().Subscribe(_ => Data.SendSurvey()).AddTo(this);
}

public sealed class SurveyOptions : AppWide<SurveyOptions>
{
    public readonly BoolOption ShowSurveyButton = new("showSurveyButton", true);
}

/// <summary>Removes its object where no letter of a player reaches anybody.</summary>
public sealed class LettersOnlyDisplayer : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => OnlineSettings.Current.TakesLetters;
}

public sealed class ShowSurveyButtonOptionToggle : ReactiveToggle
{
    protected override ReadOnlyValue<bool> EnableProperty => SurveyOptions.Instance.ShowSurveyButton.Property;

    protected override void SetEnabled(bool isEnabled) => SurveyOptions.Instance.ShowSurveyButton.SetValue(isEnabled);
}

public sealed class ObjectSwitcherAccordingToSurveyDisplayOption : Component
{
    [Authored] SceneObject _button = null!;
    [Authored] Optional<SceneObject> _objectToReplace = default;

    protected override void OnStart() => SurveyOptions.Instance.ShowSurveyButton.Property.Subscribe(isWanted =>
    {
        // TakesLetters is read only when the option gives a value; a change of the setting alone
        // switches nothing.
        var isShown = isWanted && OnlineSettings.Current.TakesLetters;
        _button.Active = isShown;
        if (_objectToReplace.TryGet(out var replacement)) replacement.Active = !isShown;
    }).AddTo(this);
}
