using Zentoria.Interface.Buttons;

namespace Zentoria.Online.Surveys;

/// <summary>Answers with its value.</summary>
public sealed class SurveyChoiceButton : BasicButton
{
    [Authored] string _value = "";

    protected override void ClickAction() => GetInParents<SurveyQuestionDataContainer>()!.Answer(_value);
}
