using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Introduction;

/// <summary>What the introduction shows; saved as numbers, so they never change.</summary>
public enum IntroductionScreenType
{
    Razezu = 0,
    Sentence = 1,
    SentenceExplained = 2,
    Hiragana = 3,
    Katakana = 5,
    Kanji = 7,
    KanjiExample = 8,
    PlayerName = 9,
    PlayerSkin = 10,
}

/// <summary>The steps before the first word, in order: the screens of a talk file.</summary>
public sealed class IntroductionData : DataAsset
{
    [Authored] SceneReferenceHolder _introductionScene = null!;
    [Authored] SceneReferenceHolder _nextScene = null!;
    [Authored] int _spawnPointIndex = SpawnPointVariable.NoValue;
    [Authored] TalkPlace _talk = null!;
    [Authored] Voice[] _voices = [];

    Step[]? steps;

    public string IntroductionScenePath => _introductionScene.ScenePath;
    public SceneReferenceHolder NextScene => _nextScene;
    public string NextScenePath => _nextScene.ScenePath;
    public int SpawnPoint => _spawnPointIndex;
    public int TotalSteps => Steps.Length;

    Step[] Steps => steps ??= [.. _talk.Blocks.Where(static x => x.Kind == "screen").Select(ToStep)];

    public Step GetStep(int index) => Steps[index];

    public IEnumerable<Step> GetSteps() => Steps;

    public int GetFirstStepIndex(bool isReplay) => isReplay ? Steps.TakeWhile(static x => x.SkipInReplay).Count() : 0;

    public int GetLastStepIndex(bool isReplay) => isReplay ? Array.FindLastIndex(Steps, static x => !x.SkipInReplay) : TotalSteps - 1;

    public bool IsFirstStep(int index, bool isReplay) => index == GetFirstStepIndex(isReplay);

    public bool IsLastStep(int index, bool isReplay) => index == GetLastStepIndex(isReplay);

    Step ToStep(TalkBlock screen) => new()
    {
        Text = _talk.Text(screen.Texts[0]),
        ScreenType = Enum.Parse<IntroductionScreenType>(screen.Options[1]),
        AutoNextStep = !screen.Options.Contains("waits"),
        CanGoBack = !screen.Options.Contains("noBack"),
        SkipInReplay = screen.Options.Contains("once"),
        VoiceClip = Array.Find(_voices, x => x.Screen == screen.Key)?.Clip,
    };

    public sealed record Step
    {
        public GameText Text { get; init; } = new();
        public IntroductionScreenType ScreenType { get; init; }

        /// <summary>Whether it offers the way on by itself. Otherwise what it shows leads on.</summary>
        public bool AutoNextStep { get; init; } = true;

        public bool CanGoBack { get; init; } = true;
        public bool SkipInReplay { get; init; }
        public AssetReferenceAudio? VoiceClip { get; init; }
    }

    /// <summary>What is heard on one of the screens.</summary>
    public sealed class Voice
    {
        [Authored] public string Screen = "";
        [Authored] public AssetReferenceAudio Clip = null!;
    }
}
