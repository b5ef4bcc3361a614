using Zentoria.Interface.Toggles;
using Zentoria.Interface.Tutorials;
using Zentoria.Toolkit.Options;

namespace Zentoria.Game.Options;

public sealed class AutoSelectInputFieldForTestOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.AutoSelectInputFieldForTests;
}

public sealed class DisableDialogueVoiceAutoPlayOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.DisableDialogueVoiceAutoPlaying;
}

public sealed class DontKnowButtonOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.DontKnowButtonDuringTests;
}

public sealed class FullKanaKeyboardForTestOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.FullKanaKeyboardForTest;
}

public sealed class HideInputCharacterNumberClueOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.HideNumberOfCharactersInputClue;
}

public sealed class HideRomajiOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.HideRomajiIndicationsForKana;
}

public sealed class KanaKeyboardSoundOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.KanaSoundKeyboardEnable;
}

public sealed class LearnTooMuchWarningOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.DisplayLearntTooMuchWarning;
}

public sealed class ManualValidationForSentenceBlocksOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.ManualValidationForSentenceBlock;
}

public sealed class RemoveBattleTimerOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.RemoveTimerFromBattles;
}

public sealed class SentenceByBlockElementAudioOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.AudioWithSentenceByBlocks;
}

public sealed class ShowDialogueSentenceOrderFeedbackOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.ShowWrongSentenceBlockPosition;
}

public sealed class SkipLessonsOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.SkipLessons;
}

public sealed class SkipProperNounsInLessonOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.SkipProperNounInLessons;
}

public sealed class TestSkipShowCorrectAnswerToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.SkipShowCorrectAnswerInTest;
}

public sealed class WordTooltipOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameOptions.Instance.WordTooltip;
}

public sealed class TutorialEnableToggle : OptionToggle
{
    protected override BoolOption Option => TutorialOptions.Instance.Enable;
}
