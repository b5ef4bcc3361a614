using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;
using Zentoria.Lessons.Running;
using Zentoria.Lessons.Views;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Lessons;

/// <summary>Every sentence of the game on the cards of a lesson's pages: nothing touches anything.</summary>
public sealed class SentenceRoomTests
{
    /// <summary>Free between a reading and what is above it.</summary>
    const float air = 1;
    /// <summary>How far a Japanese character reaches below its line, in em.</summary>
    const float below = .08f;
    /// <summary>Its pages list all its words: there are no sentences with 一つ yet.</summary>
    const string countingThings = "p1g18";

    [Theory]
    [InlineData(1280, 720, "en", TextFontOptions.Size.Medium)]
    [InlineData(1024, 768, "fr", TextFontOptions.Size.Medium)]
    [InlineData(1280, 720, "fr", TextFontOptions.Size.Big)]
    [InlineData(1024, 768, "en", TextFontOptions.Size.Big)]
    [InlineData(2560, 1080, "fr", TextFontOptions.Size.Medium)]
    public void ReadingsAndMeaningsHaveRoom(int width, int height, string language, TextFontOptions.Size size)
    {
        using var game = new TestGame("tottoriCafe", width, height);
        LanguageOptions.Instance.Language.SetValue(language);
        TextFontOptions.Instance.FontSize.SetValue((int)size);
        GameOptions.Instance.AutoSelectInputFieldForTests.SetValue(false);
        var sentences = Asset<ExempleSentencesDictionary>("dictionary/sentences").GetValues<ExempleSentence>().ToArray();
        var faults = new List<string>();
        // A page of a word, and one of grammar.
        foreach (var (lesson, cards) in new[] { ("p1g1", new[] { "First" }), ("desu", ["First", "Said"]) })
        {
            LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: false);
            game.Frames(2);
            LessonManager.Instance!.Get<LessonDataContainer>()!.StartLesson();
            game.Frames(2);
            foreach (var card in cards)
            {
                var shown = game.Find($"Examples/{card}").GetInChildren<ExempleSentenceDataContainer>()!;
                foreach (var sentence in sentences)
                {
                    shown.SetValue(sentence);
                    if (FindFault(shown) is { } fault) faults.Add($"{lesson}, {card}: {fault}: {sentence.Sentence}");
                }
            }
            LessonManager.Instance!.Get<LessonDataContainer>()!.FinishLesson();
            game.Frames(10);
        }
        Assert.True(faults.Count == 0, $"{faults.Count} of {sentences.Length}\n" + string.Join("\n", faults.Take(40)));
    }

    /// <summary>The list at the end of a lesson, and the one that stands for pages of their own.</summary>
    [Theory]
    [InlineData("en", "lessons/gained-word", 176, 176)]
    [InlineData("fr", "lessons/gained-word", 176, 176)]
    [InlineData("en", "lessons/listed-word", 253, 82)]
    [InlineData("fr", "lessons/listed-word", 253, 82)]
    public void EveryWordIsWholeOnItsCard(string language, string template, float width, float height)
    {
        using var game = new TestGame("tottoriCafe");
        LanguageOptions.Instance.Language.SetValue(language);
        game.Frames(2);
        var card = SceneObject.Instantiate(Asset<Template>(template), game.Find("Menu")).Get<LessonWordCard>()!;
        card.Object.Rect().SetSize(Axis.Horizontal, width);
        card.Object.Rect().SetSize(Axis.Vertical, height);
        var lessons = Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>()
            .Where(x => template == "lessons/gained-word" || x.SkipWordPages || x.Key == countingThings).SelectMany(Asset<JapaneseWordDictionary>("dictionary/words").GetWordsFromLesson);
        var faults = new List<string>();
        foreach (var word in lessons)
        {
            card.Show(word);
            foreach (var text in card.Object.GetAllInChildren<Text>())
                if (text.Layout.Size is var size && (size.X > text.Object.Rect().Width + air || size.Y > text.Object.Rect().Height + air))
                    faults.Add($"{word}: {text.Value}");
        }
        Assert.True(faults.Count == 0, $"{faults.Count}\n" + string.Join("\n", faults));
    }

    [Theory]
    [InlineData("p1g5")]
    [InlineData(countingThings)]
    public void NewSignsStandBelowTheListOfNewWords(string lesson)
    {
        using var game = new TestGame("tottoriCafe");
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/" + lesson), allowSkip: false);
        game.Until(() => game.FindOrNone("AllWords") is not null);
        game.Seconds(1);
        var (cards, signs) = (game.Find("AllWords").GetAllInChildren<LessonWordCard>(), game.Find("Letters").Rect());
        Assert.NotEmpty(cards);
        Assert.All(cards, x => Assert.True(x.Object.Rect().ToWorld(x.Object.Rect().Rect.Min).Y >= signs.ToWorld(signs.Rect.Max).Y));
    }

    static string? FindFault(ExempleSentenceDataContainer card)
    {
        var texts = card.Object.GetAllInChildren<Text>();
        var (japanese, meaning) = (texts.Find(static x => x.Object.Name == "Japanese")!, texts.Find(static x => x.Object.Name == "Meaning")!);
        if (meaning.Layout.Size.Y > meaning.Object.Rect().Height + air)
            return $"no room for '{meaning.Value}' ({meaning.Layout.Size.Y} in {meaning.Object.Rect().Height})";
        if (japanese.Layout.Size.Y > japanese.Object.Rect().Height + air)
            return $"no room for all lines ({japanese.Layout.Size.Y} in {japanese.Object.Rect().Height})";
        var lines = japanese.Layout.Lines;
        var around = japanese.Object.Parent!.Rect();
        var edge = around.ToWorld(around.Rect.Max).Y;
        foreach (var character in japanese.Layout.Characters)
        {
            var line = lines[character.Line];
            if (!character.HasInk || character.Origin.Y <= line.Baseline + 1) continue;
            if (character.Line > 0 && character.Top + air > lines[character.Line - 1].Baseline - below * japanese.Layout.FontSize)
                return "a reading touches the line above";
            if (japanese.Object.Rect().ToWorld(new(0, japanese.Object.Rect().Rect.Max.Y + character.Top + air)).Y > edge)
                return "a reading touches the edge of its card";
        }
        return null;
    }
}
