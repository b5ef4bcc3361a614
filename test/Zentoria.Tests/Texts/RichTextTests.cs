using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Names;
using Zentoria.Dictionary.Sentences;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Localization;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Texts;

public sealed class RichTextTests : IDisposable
{
    const string speaker = " \u00A0<sprite name=\"Speaker\" color=#2F4B7C></link>";

    readonly TextGame game = new();

    public RichTextTests()
    {
        game.StartLocalization();
        SceneObject.Instantiate(Asset<Template>("managers/dictionary"));
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("<word=K00006>, <word=K00006>",
        "<link=w:K00006>{山|やま}</link><link=audio:w:K00006>" + speaker + ", <link=w:K00006>{山|やま}</link><link=audio:w:K00006>" + speaker)]
    [InlineData("<word=nobody>", "nobody<link=audio:w:nobody>" + speaker)]
    [InlineData("<word=>", "<word=>")]
    [InlineData("<sentence=0>", "<sentence=0>")]
    [InlineData("<verb=K00000te>", "<verb=K00000te>")]
    [InlineData("<audio=w:K00006>the mountain</audio>", "<link=audio:w:K00006>the mountain\u00A0<sprite name=\"Speaker\" color=#2F4B7C></link>")]
    [InlineData("<localization=Basic/Yes>!", "Yes!")]
    public void TagsBecomeWhatTheyStandFor(string text, string expected) => Assert.Equal(expected, Shorten(Story.ProcessString(text)));

    [Fact]
    public void ASentenceIsFollowedByItsMeaningInThePlayersLanguage()
    {
        var text = Shorten(Story.ProcessString("<sentence=12>"));
        Assert.StartsWith("<link=w:K00005>{海|うみ}</link><link=v:K00001bv>です</link>。<link=audio:sentence:12>", text);
        Assert.EndsWith("</link><br><style=Meaning>It’s the sea.</style>", text);
        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.EndsWith("<style=Meaning>C’est la mer.</style>", Story.ProcessString("<sentence=12>"));
    }

    [Fact]
    public void ChosenNamesStandInTextsAndCannotBreakThem()
    {
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName("<b>No<a");
        Asset<CharacterNameSavedDataHolder>("saves/rivalName").ChangeName("ソラ");
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord("K00005", save: false);
        Assert.Equal("＜b>No＜a, ソラ, 1", Story.ProcessString("#PLAYER, #RIVAL, #KANJI"));
        Assert.Contains("＜b>No＜a", Story.ProcessString("<japaneseText=myName>"));
    }

    [Theory]
    [InlineData("*Luna*", "＊Luna＊")]
    [InlineData("[ABC]Tom", "［ABC］Tom")]
    [InlineData("{Mi|ka}", "｛Mi｜ka｝")]
    [InlineData("$am", "＄am")]
    [InlineData("Anna Lee", "Anna\u00A0Lee")]
    [InlineData("Ann-Marie~^^~", "Ann-Marie~^^~")]
    public void ANameIsReadInSentencesAsItWasTyped(string typed, string read)
    {
        Asset<CharacterNameSavedDataHolder>("saves/playerName").ChangeName(typed);
        Assert.Equal(read + "さん！", new JapaneseSentence(Story.ProcessString("#PLAYER|さん|！")).ToString());
        Assert.Equal($"私の名前は{read}です。", new JapaneseSentence(Story.ProcessString("私|の|名前|は|$#PLAYER|です。")).ToString());
    }

    [Fact]
    public void ALinkOutOfTheGameSaysSo() =>
        Assert.Equal("<style=Website>Zentoria ( our website )</style>", Asset<TextFormatter>("formatters/website").ProcessString("Zentoria"));

    [Fact]
    public void FormsAreInsertedWithTheirOwnVoice()
    {
        Assert.Equal("<link=v:K00048te>{食|た}べて</link><link=audio:verb:K00048te>" + speaker, Shorten(Story.ProcessString("<verb=K00048te>")));
    }

    [Fact]
    public void NamesAreWordsWithOneMeaning()
    {
        var names = Asset<GameTextDictionaryVariable>("names/all");
        var father = names.Get<NPCNameModel>("father")!;
        Assert.Equal("<link=n:father>{長井|ながい}{一夫|かずお}</link>", Shorten(father.GetText()));
        Assert.Equal("<style=NPC><link=n:father>長井一夫</link></style>", father.ToDisplayString(false, true));
        Assert.Equal(("ながいかずお", "a name", "Audio/NPCs/father"), (father.Reading, father.Meaning, father.AudioFileAddress));
        Assert.Equal("ミミ", names.Get<NPCNameModel>("mimi")!.Reading);
        Assert.Equal(father, new NPCNameModel("father", "長井一夫", "長井[ながい]一夫[かずお]"));
        Assert.Equal("NPCNameModel { Key = mimi, Word = ミミ, Furigana = , Meaning = a name, AudioFileName = mimi, AudioFolder = Assets/Audio/NPCs, AudioFileAddress = Audio/NPCs/mimi, Reading = ミミ, SecondaryReading =  }",
            names.Get<NPCNameModel>("mimi")!.ToString());
    }

    TextFormatter Story => Asset<TextFormatter>("formatters/story");

    /// <summary>Writes a rendered reading as {海|うみ}, and leaves out what keeps words in one piece.</summary>
    static string Shorten(string text) =>
        System.Text.RegularExpressions.Regex.Replace(text.Replace("<nobr>", "").Replace("</nobr><size=0%> </size>", "").Replace("</nobr>", ""),
        @"([\u4e00-\u9fff]+)<space=[^>]+><voffset=1em><size=45%>(.*?)</size></voffset><space=[^>]+>", "{$1|$2}");
}
