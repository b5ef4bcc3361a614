using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Dictionary;

/// <summary>Everything that belongs to a word, on one screen.</summary>
public sealed class DictionarySampleTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject word;

    public DictionarySampleTests()
    {
        stage.App.Services.Add<ISceneSource>(stage.Content);
        stage.App.Scenes.LoadNow("dictionary-sample", SceneLoadMode.Single);
        stage.Frames(2);
        Assert.Empty(stage.Content.Problems.Select(static x => x.Message));
        word = stage.App.Scenes.FindComponent<DictionarySample>()!.Object;
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AWordIsShownWithAllThatBelongsToIt()
    {
        stage.Seconds(3);
        stage.Save("dictionary-verb");
        Assert.Equal("to eat", Shown("Meaning"));
        Assert.Equal(11, Forms().Length);
        Assert.Contains("食", Shown("Japanese"));

        Find("海");
        stage.Save("dictionary-noun");
        Assert.False(word.FindBelow("Content").Active);
        Assert.True(word.FindBelow("Picture").Active);

        Find("好き");
        stage.Save("dictionary-adjective");
        Assert.Equal(["Forms", "Present", "Negative", "Past", "Others"], Headings());
        Assert.Equal(13, Forms().Length);
        Find("K00048");
        Assert.Equal(11, Forms().Length);
    }

    [Fact]
    public void FuriganaOfOneWordCanBeHidden()
    {
        Assert.False(word.FindBelow("HideFurigana").Active);
        stage.Content.Get<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)FuriganaMode.WordByWord);
        Find("肉");
        Assert.True(word.FindBelow("HideFurigana").Active);
        Assert.Contains("にく", Shown("Japanese"));
        stage.Click(word.FindBelow("Hide"));
        Assert.All(word.GetAllInChildren<ExempleSentenceTextView>(), static x => Assert.DoesNotContain("にく", x.Get<Text>()!.Value));

        stage.Content.Get<ConjugationSaveDataHolder>("dictionary-saves/conjugations").UnlockFirstForms();
        Find("K00048");
        Assert.Contains("<size=45%>た</size>", word.GetInChildren<ConjugatedEntryText>()!.Get<Text>()!.Value);
        stage.Click(word.FindBelow("Hide"));
        Assert.All(word.GetAllInChildren<ConjugatedEntryText>(), static x => Assert.DoesNotContain("<size", x.Get<Text>()!.Value));
        stage.Save("dictionary-furigana");
        Find("すし");
        Assert.False(word.FindBelow("HideFurigana").Active);
    }

    void Find(string text)
    {
        word.Get<DictionarySample>()!.Find(text);
        stage.Seconds(2);
    }

    string Shown(string name) => word.FindBelow(name).Get<Text>()!.Value;

    ConjugatedEntryDataContainer[] Forms() =>
        [.. word.FindBelow("Content").GetAllInChildren<ConjugatedEntryDataContainer>().Where(static x => x.Object.Active)];

    string[] Headings() =>
        [.. word.FindBelow("Content").GetAllInChildren<ConjugationFormCategoryDataContainer>().Where(static x => x.Object.Active)
            .Select(static x => x.Value!.Title)];
}
