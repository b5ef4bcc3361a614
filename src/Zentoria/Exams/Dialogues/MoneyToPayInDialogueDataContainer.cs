using System.Globalization;
using Zentoria.Story.Dialogues;

namespace Zentoria.Exams.Dialogues;

/// <summary>What the player counts out for somebody who named a price.</summary>
public sealed class MoneyToPayInDialogueDataContainer : Component
{
    [Authored] Currency _currency = null!;

    readonly ObservableValue<int> currentAmount = new();
    readonly ObservableValue<int> lastMistake = new();
    readonly Subject<Unit> onInitDone = new();
    int totalAmountToPay;
    int mistake;
    DialogueAnswer currentAnswer = null!;

    public Currency Currency => _currency;
    public ReadOnlyValue<int> CurrentAmount => currentAmount;
    /// <summary>By how much the last sum was wrong, until one counts anew; below 0 it was too little.</summary>
    public ReadOnlyValue<int> LastMistake => lastMistake;
    public Observable<Unit> OnInitDone => onInitDone;

    protected override void OnStart() => GetInParents<DialogueDataContainer>()!.OnDialogueFinished.Subscribe(_ => mistake = 0).AddTo(this);

    /// <param name="dialogueAnswer">Its text is the price in digits.</param>
    /// <returns>Whether there is something to pay.</returns>
    public bool Init(DialogueAnswer dialogueAnswer)
    {
        currentAnswer = dialogueAnswer;
        var price = dialogueAnswer.GetGameText().GetText();
        if (!int.TryParse(price, NumberStyles.None, CultureInfo.InvariantCulture, out totalAmountToPay))
        {
            Log.Error($"The answer '{dialogueAnswer.GetGameText().Key}' is to be paid, but '{price}' is no price. Write it in digits.");
            return false;
        }
        SetValue(0);
        lastMistake.SetValue(mistake);
        mistake = 0;
        onInitDone.OnNext(Unit.Default);
        return true;
    }

    public void Increment(int inc)
    {
        lastMistake.SetValue(0);
        SetValue(currentAmount.Value + inc);
    }

    public void SetValue(int value) => currentAmount.SetValue(value);

    public bool IsAmountCorrect() => currentAmount.Value == totalAmountToPay;

    public void ValidateAnswer()
    {
        mistake = currentAmount.Value - totalAmountToPay;
        GetInParents<DialogueDataContainer>()!.AnswerDialogue(currentAnswer, IsAmountCorrect() ? DialogueAnswerStatus.Correct : DialogueAnswerStatus.Wrong,
            goToNextDialogue: true);
    }
}

/// <summary>One kind of coin or note, and how many of it are counted out.</summary>
public sealed class DialogueMoneyElementDataContainer : Component
{
    [Authored] int _value = 1;
    [Authored] int _maxValue = 0;

    readonly ObservableValue<int> currentMultiplier = new();
    MoneyToPayInDialogueDataContainer data = null!;

    public int Value => _value;
    public ReadOnlyValue<int> Multiplier => currentMultiplier;
    public Currency Currency => data.Currency;

    /// <summary>After the most comes none, and the other way round.</summary>
    public bool AllowLooping => _maxValue > 0;

    protected override void OnCreated()
    {
        data = GetInParents<MoneyToPayInDialogueDataContainer>()!;
        data.OnInitDone.Subscribe(_ => Reset()).AddTo(this);
    }

    public void Add() => Change(AllowLooping && currentMultiplier.Value == _maxValue ? 0 : currentMultiplier.Value + 1);

    public void Remove()
    {
        if (currentMultiplier.Value > 0) Change(currentMultiplier.Value - 1);
        else if (AllowLooping) Change(_maxValue);
    }

    public void Reset() => currentMultiplier.SetValue(0);

    void Change(int pieces)
    {
        data.Increment((pieces - currentMultiplier.Value) * _value);
        currentMultiplier.SetValue(pieces);
    }
}
