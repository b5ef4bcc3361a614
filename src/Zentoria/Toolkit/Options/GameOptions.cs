using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Options;

/// <summary>How tests, lessons, dialogues and battles treat the player. All of it also travels with the save slot.</summary>
public sealed class GameOptions : AppWide<GameOptions>
{
    /// <summary>Whether answer fields take the keys at once. On a phone the keyboard would cover half of the screen.</summary>
    public static bool AutoSelectInputFieldForTestsDefault { get; } = Utils.IsStandalone(false) || Utils.IsWebGL(false);

    /// <summary>The virtual kana keyboard says each kana.</summary>
    public readonly BoolOption KanaSoundKeyboardEnable = new("keyboardKanaSoundOption", true);

    /// <summary>After a right answer the next question comes by itself.</summary>
    public readonly BoolOption SkipShowCorrectAnswerInTest = new("skipAutoSmartTest", false);

    /// <summary>Words and kanji in texts explain themselves when clicked.</summary>
    public readonly BoolOption WordTooltip = new("wordTooltipOption", true, beginsAnew: true);

    public readonly IntOption TestQuestionNumber = new("smartTestLimit", 10);

    public readonly IntOption NumberOfReviewPerDay = new("numberOfReviewPerDay", 20);

    /// <summary>The blocks of a sentence can be heard.</summary>
    public readonly BoolOption AudioWithSentenceByBlocks = new("audioSentenceByBlock", true);

    public readonly BoolOption FullKanaKeyboardForTest = new("fullKanaKeyboardForTests", false);

    /// <summary>Whoever learns very much in a day may be advised to rest.</summary>
    public readonly BoolOption DisplayLearntTooMuchWarning = new("learnWarning", true, beginsAnew: true);

    public readonly BoolOption RemoveTimerFromBattles = new("noTimerForBattle", false);

    /// <summary>For players who want to read kana without help.</summary>
    public readonly BoolOption HideRomajiIndicationsForKana = new("noRomajiAtAll", false, beginsAnew: true);

    public readonly BoolOption AutoSelectInputFieldForTests = new("autoSelectInputFieldTest", AutoSelectInputFieldForTestsDefault);

    public readonly BoolOption DisableDialogueVoiceAutoPlaying = new("disableDialogueAutoPlay", false);

    /// <summary>The kana input does not give away how long the answer is.</summary>
    public readonly BoolOption HideNumberOfCharactersInputClue = new("characterInputNumberClue", false, beginsAnew: true);

    /// <summary>Ordered blocks wait for a button instead of being checked at once.</summary>
    public readonly BoolOption ManualValidationForSentenceBlock = new("manualValidationSentenceBlock", false);

    public readonly BoolOption DontKnowButtonDuringTests = new("dontKnowButtonDisplay", true, beginsAnew: true);

    /// <summary>After a wrong order each block shows whether it stood right.</summary>
    public readonly BoolOption ShowWrongSentenceBlockPosition = new("wrongPositionSentenceDialogue", true, beginsAnew: true);

    public readonly BoolOption SkipProperNounInLessons = new("skipProperNounsInLesson", false, beginsAnew: true);

    /// <summary>Lessons count as done without being shown.</summary>
    public readonly BoolOption SkipLessons = new("skipCompletelyLessons", false, beginsAnew: true);
}
