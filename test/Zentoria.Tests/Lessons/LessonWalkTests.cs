using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Exams.Ordering;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Lessons;

/// <summary>Takes every lesson of the game in its order, on its own screen, and looks at all that is shown.</summary>
public sealed partial class LessonWalkTests : IDisposable
{
    const double longFrame = .1;

    readonly TestGame game = new("tottoriCafe", 320, 180);
    readonly List<string> faults = [];
    string where = "";

    static LessonDataContainer Running => LessonManager.Instance!.Get<LessonDataContainer>()!;

    bool IsOver => Running.CurrentLessonState.Value == LessonState.NotStarted;

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void EveryLessonShowsAllItHasAndCanBeSolved(string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        TutorialOptions.Instance.Enable.Value = false;
        GameOptions.Instance.AutoSelectInputFieldForTests.SetValue(false);
        Pass();
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.Where(static x => x is not SceneRelatedLessonData)) Take(lesson);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Whoever looks something up during an exercise finds it, and no page comes twice.</summary>
    [Fact]
    public void EveryLessonIsLeafedBackPageByPage()
    {
        TutorialOptions.Instance.Enable.Value = false;
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.Where(static x => x is not SceneRelatedLessonData)) LeafBack(lesson);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    public void Dispose() => game.Dispose();

    void Pass(int frames = 2)
    {
        for (var i = 0; i < frames; i++) game.App.RunFrame(longFrame);
    }

    void Take(LessonData lesson)
    {
        where = lesson.Key;
        LessonManager.Instance!.StartLesson(lesson, allowSkip: false);
        Pass();
        Running.StartLesson();
        for (var step = 0; !IsOver && step < 200; step++)
        {
            Pass();
            if (Running.CurrentLessonState.Value.IsLessonPage()) Read();
            else Solve(Running.CurrentExercice.Value!, isWrongFirst: step % 3 == 0);
        }
        if (!IsOver) faults.Add($"{where} never ends.");
        Pass(8);
        LookAtTexts("End");
        Asset<UIScreen>("screens/lessonEnd").Close();
        Pass(3);
        if (!Asset<LessonsSavedDataHolder>("saves/lessons").IsLessonFinished(lesson)) faults.Add($"{where} is not finished.");
    }

    /// <summary>From the first exercise of the second topic.</summary>
    void LeafBack(LessonData lesson)
    {
        LessonManager.Instance!.StartLesson(lesson, allowSkip: false);
        Pass();
        var exercises = Running.ExerciceSequence!.Exercices;
        if (Array.Exists(exercises, x => x.Topic != exercises[0].Topic))
            foreach (var exercise in exercises.TakeWhile(x => x.Topic == exercises[0].Topic)) exercise.Finish(notify: false);
        Running.StartLesson();
        for (var page = 0; page < 2; page++) Running.ContinueLesson();
        Pass();
        var pages = new HashSet<string>();
        while (game.FindOrNone("PageBack") is not null)
        {
            Running.BackAction();
            Pass();
            LookAtPage();
            if (pages.Add(string.Join('|', game.Find("Page").GetAllInChildren<Text>().Select(static x => x.Value)))) continue;
            faults.Add($"{where} comes twice.");
            break;
        }
        Running.FinishLesson();
        Pass(3);
    }

    void Read()
    {
        LookAtPage();
        if (Running.HasNoExercice) Running.FinishLesson();
        else Running.ContinueLesson();
    }

    void LookAtPage()
    {
        var topic = Running.CurrentTopic.Value;
        where = $"{Running.LessonData!.Key}, page {(topic as DictionaryEntry)?.Key}";
        var page = game.Find("Page");
        LookAtTexts("Page");
        var sentences = page.GetAllInChildren<ExempleSentenceDataContainer>().Select(static x => x.Value).OfType<ExempleSentence>().ToList();
        if (sentences.Count == 0 && page.GetAllInChildren<LessonWordCard>().Count == 0) faults.Add($"{where} has no examples.");
        foreach (var sentence in sentences) LookForVoice(sentence.AudioFileAddress);
        if (topic is DictionaryEntry word) LookForVoice(word.AudioFileAddress);
    }

    void Solve(Exercice exercise, bool isWrongFirst)
    {
        where = $"{Running.LessonData!.Key}, {exercise.GetType().Name} {(exercise.Topic as DictionaryEntry)?.Key}";
        LookAtTexts("Task");
        if (isWrongFirst)
        {
            Answer(exercise, isRight: false);
            if (exercise.IsFinished()) faults.Add($"{where} takes a wrong answer.");
            Pass(13);
        }
        Answer(exercise, isRight: true);
        if (!exercise.IsFinished())
        {
            faults.Add($"{where} takes no answer.");
            exercise.AutoFinish();
        }
        // The lesson goes on once the last word or the whole sentence was said.
        for (var left = 100; left > 0 && Running.CurrentExercice.Value == exercise && !IsOver; left--) Pass(1);
    }

    void Answer(Exercice exercise, bool isRight)
    {
        if (exercise is FlashCardAssociationExercice cards) Match(cards, isRight);
        else if (exercise is PutSentenceInCorrectOrderExercice sentence) Order(sentence, isRight);
        else
        {
            var keyboard = game.Get<VirtualKeyboardInputData>("Writing");
            keyboard.SetValue(isRight ? ((TextAnswerBasedExercice)exercise).GetCorrectAnswer() : "ぬ", appendCarret: true, fromInputField: false);
            keyboard.ValidateInput();
            Pass(1);
            if (!isRight) LookAtTexts("Task");
        }
    }

    void Match(FlashCardAssociationExercice cards, bool isRight)
    {
        for (var word = 0; word < (isRight ? cards.Entries.Length : 1); word++)
        {
            // A card that shows the word as well is no mistake.
            var card = Enumerable.Range(0, cards.Entries.Length).First(x => cards.GetFlashCard(x).Entry is var shown
                && (isRight ? shown == cards.Entries[word] : shown != cards.Entries[word] && !shown.AlsoPicturedKeys.Contains(cards.Entries[word].Key)));
            game.Get<ReactiveSelectableButton>($"Word{word + 1}").TriggerAction();
            game.Get<ReactiveSelectableButton>($"Card{card + 1}").TriggerAction();
            Pass();
        }
    }

    void Order(PutSentenceInCorrectOrderExercice exercise, bool isRight)
    {
        var blocks = game.Get<AnswerByBlocksDataContainer>("Blocks");
        if (game.Find("Result").Children.Concat(game.Find("Offered").Children).Any(static x => x.Active && BottomOf(x) < BottomOf(x.Parent!) - 2))
            faults.Add($"{where}: no room for all of {exercise.ExerciceSentence}");
        if (blocks.OnAllBlocksInResult.Value) blocks.Retry();
        var movable = exercise.ExerciceSentence!.GetBlocks().Where(static x => x.IsMovable()).ToList();
        if (!isRight) movable.Reverse();
        foreach (var block in movable)
            blocks.MoveBlock(blocks.BlocksPending.Value[blocks.GetPendingIndex(blocks.GetIndexInPending(block))], autoComfirmIfNeeded: true);
        Pass(1);
    }

    static float BottomOf(SceneObject part) => part.Rect().ToWorld(part.Rect().Rect.Min).Y;

    void LookAtTexts(string part)
    {
        if (game.FindOrNone(part) is not { } shown) return;
        foreach (var text in shown.GetAllInChildren<Text>())
        {
            if (RawKey().IsMatch(text.Value)) faults.Add($"{where}: {text.Object.Name} shows '{text.Value}'.");
            if (text.Value != "" && text.Overflow == TextOverflow.Overflow && text.Layout.Size.Y > text.Object.Rect().Height * 1.1f + 2)
                faults.Add($"{where}: {text.Object.Name} has no room for '{text.Value}'.");
        }
        foreach (var name in new[] { "Heading", "Written", "Description", "Meaning" })
            if (shown.GetAllInChildren<Text>().Find(x => x.Object.Name == name) is { Value: "" }) faults.Add($"{where}: {name} is empty.");
    }

    void LookForVoice(string address)
    {
        if (AudioLibrary.Current.Find(address) is null) faults.Add($"{where}: {address} is not spoken.");
    }

    [GeneratedRegex("#[A-Z]{2}|<(word|verb|adjective|sentence|japaneseText)=|^[A-Z][A-Za-z]+/[A-Za-z/]+$")]
    private static partial Regex RawKey();
}
