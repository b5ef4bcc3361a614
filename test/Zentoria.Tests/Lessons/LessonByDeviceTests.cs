using System.Text;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Exams.Ordering;
using Zentoria.Exams.Ordering.Views;
using Zentoria.Input.VirtualKeyboards;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Lessons;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Tests.Input;
using static Zentoria.Tests.Input.InputGame;

namespace Zentoria.Tests.Lessons;

/// <summary>Whole lessons with one kind of device alone.</summary>
public sealed class LessonByDeviceTests : IDisposable
{
    const string smallKana = "ぁぃぅぇぉっゃゅょゎ", largeKana = "あいうえおつやゆよわ";
    static readonly string[] choices = ["Middle", "Left", "Up", "Right", "Down"];

    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    static LessonDataContainer Running => LessonManager.Instance!.Get<LessonDataContainer>()!;

    [Theory]
    [InlineData(Way.Mouse, "en", "p0g1")]
    [InlineData(Way.Keyboard, "fr", "p0g1")]
    [InlineData(Way.Gamepad, "en", "p0g1")]
    [InlineData(Way.Gamepad, "fr", "deharimasen")]
    public void ALessonIsTakenToItsEnd(Way way, string language, string lesson)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        game.Show("lessons/manager");
        var hands = new Hands(game, way);
        LessonManager.Instance!.StartLesson(Content<LessonData>("lessons/" + lesson), allowSkip: false);
        game.Play.Until(static () => Running.CurrentLessonState.Value.IsLessonPage());
        while (Running.CurrentLessonState.Value != LessonState.NotStarted)
        {
            game.Play.Seconds(.4);
            if (Running.CurrentLessonState.Value.IsLessonPage()) hands.Use(Running.HasNoExercice ? "Read/Done" : "Following/PageNext");
            else Answer(hands, way, Running.CurrentExercice.Value!);
        }
        game.Play.Seconds(.5);
        if (Content<UIScreen>("screens/lessonEnd").IsInStack.Value) hands.Use("Foot/Continue");
        game.Play.Seconds(.5);
        Assert.True(Content<LessonsSavedDataHolder>("saves/lessons").IsLessonFinished(lesson) && Content<UIScreenStack>("screens/stack").IsEmpty);
    }

    void Answer(Hands hands, Way way, Exercice exercise)
    {
        game.Play.Screenshot($"lesson-{way}-{exercise.GetType().Name}");
        if (exercise is FlashCardAssociationExercice cards) Match(hands, cards);
        else if (exercise is PutSentenceInCorrectOrderExercice sentence) Order(hands, sentence);
        else Write(hands, way, ((TextAnswerBasedExercice)exercise).GetCorrectAnswer());
        game.Play.Frames(2);
        Assert.True(exercise.IsFinished(), $"{exercise.GetType().Name} takes no answer.");
        game.Play.Seconds(.6);
    }

    static void Match(Hands hands, FlashCardAssociationExercice cards)
    {
        for (var word = 0; word < cards.Entries.Length; word++)
        {
            hands.Use($"Word{word + 1}");
            hands.Use($"Card{Enumerable.Range(1, cards.Entries.Length).First(x => cards.GetFlashCard(x - 1).Entry == cards.Entries[word])}");
        }
    }

    void Order(Hands hands, PutSentenceInCorrectOrderExercice exercise)
    {
        var blocks = game.Play.Get<AnswerByBlocksDataContainer>("Blocks");
        foreach (var block in exercise.ExerciceSentence!.GetBlocks().Where(static x => x.IsMovable()))
        {
            var button = game.Play.Find("Offered").Children[blocks.GetPendingIndex(blocks.GetIndexInPending(block))].GetInChildren<AnswerByBlockElementMoveButton>()!.Object;
            button.Name = "NextBlock";
            hands.Use(button.Name);
            button.Name = "Taken";
        }
    }

    void Write(Hands hands, Way way, string kana)
    {
        if (way == Way.Keyboard)
        {
            game.Play.Type(kana);
            game.Tap(Key.Enter);
            return;
        }
        var pad = game.Play.Get<VirtualKeyboardInputData>("Writing");
        foreach (var character in kana)
        {
            var plain = smallKana.IndexOf(character) is >= 0 and var small ? largeKana[small] : character.ToString().Normalize(NormalizationForm.FormD)[0];
            var key = pad.Object.GetAllInChildren<KeyboardKanaKey>().First(x => PlaceOn(x, plain) >= 0);
            hands.Use("KanaPad/" + key.Object.Name);
            if (way == Way.Gamepad) hands.Use("Flick/" + choices[PlaceOn(key, plain)]);
            else while (pad.Value[^1] != plain) hands.Use("KanaPad/" + key.Object.Name);
            while (pad.Value[^1] != character) hands.Use("KanaPad/Dakuten");
            game.Play.Seconds(1);
        }
        hands.Use("KanaPad/Validate");
    }

    static int PlaceOn(KeyboardKanaKey key, char kana) =>
        Enumerable.Range(0, choices.Length).Where(x => JapaneseKanaKeyboardConstants.GetKana(key.Value, x, kana.IsKatakana()) == kana).DefaultIfEmpty(-1).First();
}
