using System.Globalization;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Texts;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Dialogues;

/// <summary>The answer is a price to be counted out.</summary>
public sealed class DialogueMoneySelectionAnswerView : DialogueAnswerModeView
{
    [Authored] MoneyToPayInDialogueDataContainer _moneyToPayData = null!;

    protected override void Init(DialogueAnswer[] answers, bool isSameText)
    {
        if (!_moneyToPayData.Init(answers[0])) Hide();
    }
}

public sealed class AddMoneyToDialogueButton : BasicButton, IQuickClickHandler
{
    [Authored] bool _remove = false;

    protected override void ClickAction()
    {
        var money = GetInParents<DialogueMoneyElementDataContainer>()!;
        if (_remove) money.Remove();
        else money.Add();
    }
}

[Requires(typeof(AddMoneyToDialogueButton))]
public sealed class RemoveMoneyButtonDisabler : Component
{
    protected override void OnEnabled()
    {
        var money = GetInParents<DialogueMoneyElementDataContainer>()!;
        if (!money.AllowLooping) money.Multiplier.Subscribe(x => Get<AddMoneyToDialogueButton>()!.Enable(x > 0)).AddToEnabled(this);
    }
}

public sealed class ConfirmMoneyToPayInDialogueButton : BasicButton
{
    MoneyToPayInDialogueDataContainer Data => GetInParents<MoneyToPayInDialogueDataContainer>()!;

    protected override void OnEnabled() => Data.CurrentAmount.Subscribe(x => Enable(x > 0)).AddToEnabled(this);

    protected override void ClickAction() => Data.ValidateAnswer();
}

public sealed class MoneyElementStaticValueTextView : BasicText
{
    protected override void OnEnabled()
    {
        var money = GetInParents<DialogueMoneyElementDataContainer>()!;
        SetText(MoneyText.Of(money.Value, money.Currency));
    }
}

public sealed class MoneyMultiplierTextView : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<DialogueMoneyElementDataContainer>()!.Multiplier.Subscribe(x => SetText(x.ToString(CultureInfo.InvariantCulture))).AddToEnabled(this);
}

public sealed class MoneyToPayInDialogueTextView : BasicText
{
    protected override void OnEnabled()
    {
        var data = GetInParents<MoneyToPayInDialogueDataContainer>()!;
        data.CurrentAmount.Subscribe(x => SetText(MoneyText.Of(x, data.Currency))).AddToEnabled(this);
    }
}

/// <summary>Says how to pay, and what was wrong with the last sum.</summary>
public sealed class MoneyAdviceTextView : BasicText
{
    [Authored] GameText _rule = new();
    [Authored] GameText _tooLittle = new();
    [Authored] GameText _tooMuch = new();
    [Authored] GameColor _mistake = null!;

    protected override void OnEnabled() => GetInParents<MoneyToPayInDialogueDataContainer>()!.LastMistake
        .Subscribe(x => SetText(x == 0 ? _rule.ToString() : (x < 0 ? _tooLittle : _tooMuch).ToString().Color(_mistake.Color))).AddToEnabled(this);
}

static class MoneyText
{
    public static string Of(int amount, Currency currency) =>
        $"{StringUtils.FormatNumbersToCurrentCulture(amount.ToString(CultureInfo.InvariantCulture), dontReplaceInBalises: true)} {currency.Symbol}";
}
