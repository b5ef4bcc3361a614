using System.Globalization;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Exams.Dialogues;

/// <summary>What the player counts out for somebody who named a price.</summary>
public sealed class MoneyToPayInDialogueDataContainer : Component
{
    [Authored] Currency _currency = null!;

    readonly ObservableValue<int> _currentAmount = new();
    readonly Subject<Unit> _onInitDone = new();
    int _totalAmountToPay;
    DialogueAnswer _currentAnswer = null!;

    public Currency Currency => _currency;
    public ReadOnlyValue<int> CurrentAmount => _currentAmount;
    public Observable<Unit> OnInitDone => _onInitDone;

    /// <param name="dialogueAnswer">Its text is the price in digits.</param>
    public void Init(DialogueAnswer dialogueAnswer)
    {
        _currentAnswer = dialogueAnswer;
        var price = dialogueAnswer.GetGameText().GetText();
        if (!int.TryParse(price, NumberStyles.None, CultureInfo.InvariantCulture, out _totalAmountToPay))
            throw new FormatException($"The answer '{dialogueAnswer.GetGameText().Key}' is to be paid, but '{price}' is no price.");
        SetValue(0);
        _onInitDone.OnNext(Unit.Default);
    }

    public void Increment(int inc) => SetValue(_currentAmount.Value + inc);

    public void SetValue(int value) => _currentAmount.SetValue(value);

    public bool IsAmountCorrect() => _currentAmount.Value == _totalAmountToPay;

    public void ValidateAnswer() => GetInParents<DialogueDataContainer>()!
        .AnswerDialogue(_currentAnswer, IsAmountCorrect() ? DialogueAnswerStatus.Correct : DialogueAnswerStatus.Wrong, goToNextDialogue: true);
}

/// <summary>One kind of coin or note, and how many of it are counted out.</summary>
public sealed class DialogueMoneyElementDataContainer : Component
{
    [Authored] int _value = 1;
    [Authored] int _maxValue = 0;

    readonly ObservableValue<int> _currentMultiplier = new();
    MoneyToPayInDialogueDataContainer _data = null!;

    public int Value => _value;
    public ReadOnlyValue<int> Multiplier => _currentMultiplier;
    public Currency Currency => _data.Currency;

    /// <summary>After the most comes none, and the other way round.</summary>
    public bool AllowLooping => _maxValue > 0;

    protected override void OnCreated()
    {
        _data = GetInParents<MoneyToPayInDialogueDataContainer>()!;
        _data.OnInitDone.Subscribe(_ => Reset()).AddTo(this);
    }

    public void Add() => Change(AllowLooping && _currentMultiplier.Value == _maxValue ? 0 : _currentMultiplier.Value + 1);

    public void Remove()
    {
        if (_currentMultiplier.Value > 0) Change(_currentMultiplier.Value - 1);
        else if (AllowLooping) Change(_maxValue);
    }

    public void Reset() => _currentMultiplier.SetValue(0);

    void Change(int pieces)
    {
        _data.Increment((pieces - _currentMultiplier.Value) * _value);
        _currentMultiplier.SetValue(pieces);
    }
}
