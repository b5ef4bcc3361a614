using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.Options;

/// <summary>How the player wants to learn, play and type.</summary>
public sealed class GameOptions
{
    static readonly AppLocal<GameOptions> instance = new(static () => new GameOptions());

    public static GameOptions Instance => instance.Value;

    /// <summary>Only where a real keyboard is at hand.</summary>
    public static bool AutoSelectInputFieldForTestsDefault => Utils.IsStandalone(true) || Utils.IsWebGL(true);

    public readonly BoolOption KanaSoundKeyboardEnable = new("keyboardKanaSoundOption", true);
    public readonly BoolOption SkipShowCorrectAnswerInTest = new("skipAutoSmartTest", false);
    public readonly BoolOption WordTooltip = new("wordTooltipOption", true);
    public readonly IntOption TestQuestionNumber = new("smartTestLimit", 10);
    public readonly IntOption NumberOfReviewPerDay = new("numberOfReviewPerDay", 20);
    public readonly BoolOption AudioWithSentenceByBlocks = new("audioSentenceByBlock", true);
    public readonly BoolOption FullKanaKeyboardForTest = new("fullKanaKeyboardForTests", false);
    public readonly BoolOption DisplayLearntTooMuchWarning = new("learnWarning", true);
    public readonly BoolOption RemoveTimerFromBattles = new("noTimerForBattle", false);
    public readonly BoolOption HideRomajiIndicationsForKana = new("noRomajiAtAll", false);
    public readonly BoolOption AutoSelectInputFieldForTests = new("autoSelectInputFieldTest", AutoSelectInputFieldForTestsDefault);
    public readonly BoolOption DisableDialogueVoiceAutoPlaying = new("disableDialogueAutoPlay", false);
    public readonly BoolOption HideNumberOfCharactersInputClue = new("characterInputNumberClue", false);
    public readonly BoolOption ManualValidationForSentenceBlock = new("manualValidationSentenceBlock", false);
    public readonly BoolOption DontKnowButtonDuringTests = new("dontKnowButtonDisplay", true);
    public readonly BoolOption ShowWrongSentenceBlockPosition = new("wrongPositionSentenceDialogue", true);
    public readonly BoolOption SkipProperNounInLessons = new("skipProperNounsInLesson", false);
    public readonly BoolOption SkipLessons = new("skipCompletelyLessons", false);
}
