namespace Zentoria.Minigames.Quillrun;

/// <param name="MaxElements">How many notes lie on the board.</param>
/// <param name="MaxIntruders">How many of them may belong to nothing.</param>
/// <param name="AllowMoreThanTwoMatchesPerWord">A word may have three notes.</param>
/// <param name="UseComplexAlgo">The words look or sound alike.</param>
/// <param name="IntrudersNotNecessaryWords">Some intruders are readings of no word at all.</param>
public sealed record NotesGenerationParameters(
    int MaxElements, int MaxIntruders, bool AllowMoreThanTwoMatchesPerWord, bool UseComplexAlgo, bool IntrudersNotNecessaryWords)
{
    public static NotesGenerationParameters EndGameParamaters(int maxElements, int maxIntruders) => new(maxElements, maxIntruders, true, true, true);
}

/// <summary>How the boards of Quillrun grow, and what a success is worth.</summary>
public sealed class GameConfig : DataAsset
{
    [Authored] int _initElements = 6;
    [Authored] int _maxElements = 12;
    [Authored] float _elementsIncrementPerStep = 1;
    [Authored] int _intrudersAllowedStep = 5;
    [Authored] int _removeIntruderClueStep = 10;
    [Authored] int _intrudersNotNecessaryWordsStep = 12;
    [Authored] float _intrudersMaxPrc = .25f;
    [Authored] int _allowMoreThanTwoWordsCombination = 5;
    [Authored] int _complexAlgoStep = 10;
    [Authored] float _baseSuccessScore = 10;
    [Authored] float _intruderFirstBonus = 10;
    [Authored] float _baseSuccessStepBonus = .5f;
    [Authored] float _secondsForComboDecrement = 2;
    [Authored] int _consecutiveAnswerForComboIncrease = 0;
    [Authored] ZenModeReactiveVariable _zenMode = null!;

    public float SecondsForComboDecrement => _secondsForComboDecrement;
    public int ConsecutiveAnswersForComboIncrease => _consecutiveAnswerForComboIncrease;

    public NotesGenerationParameters GetStepParameters(int step)
    {
        if (_zenMode.Value) return NotesGenerationParameters.EndGameParamaters(_maxElements, GetIntruders(_maxElements));
        var elements = Math.Min(_maxElements, _initElements + (int)(_elementsIncrementPerStep * (step - 1)));
        return new NotesGenerationParameters(elements, step >= _intrudersAllowedStep ? GetIntruders(elements) : 0,
            step >= _allowMoreThanTwoWordsCombination, step >= _complexAlgoStep, step >= _intrudersNotNecessaryWordsStep);
    }

    public int GetIntruders(int elementCount) => (int)(_intrudersMaxPrc * elementCount);

    /// <summary>Whether the player is told how many intruders are left.</summary>
    public bool CanDisplayIntruderClue(int step) => !_zenMode.Value && step < _removeIntruderClueStep;

    /// <summary>What one success is worth before combo and vocabulary count.</summary>
    public float GetSuccessScore(int step, bool isFirstIntruder) =>
        _baseSuccessScore + _baseSuccessStepBonus * step + (isFirstIntruder ? _intruderFirstBonus : 0);
}
