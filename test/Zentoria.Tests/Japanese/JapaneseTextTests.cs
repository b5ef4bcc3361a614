using Xunit;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Scenes;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Japanese;

public sealed class JapaneseTextTests : IDisposable
{
    readonly JapaneseGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void EveryTextIsShownWithoutItsNotes()
    {
        var texts = game.Content.Get<GameTextDictionaryVariable>("japanese-texts/all");
        var entries = texts.GetValues<JapaneseTextEntry>().ToList();
        Assert.Equal(texts.GetSource()!.Size, entries.Count);
        Assert.All(entries, static x => Assert.DoesNotMatch(@"[~|\[\]{}]", x.GetText()));
        Assert.Contains(entries, static x => x.HasAudio() && x.AudioFileAddress == $"Audio/JapaneseTexts/{x.AudioIndex}");
        Assert.Contains(entries, static x => !x.HasAudio());
    }

    [Theory]
    [InlineData('w', "K00048", true)]
    [InlineData('w', "none", false)]
    [InlineData('x', "K00048", false)]
    public void ReferencesLeadToWords(char tag, string key, bool isWord)
    {
        SceneObject.Instantiate(game.Content.Get<Template>("managers/dictionary"));
        game.Frames();
        Assert.Equal(isWord ? key : null, JapaneseWordsDictionariesSingletonContainer.Instance.Data!.Get(key, tag)?.Key);
    }

    [Fact]
    public void NamesAreWordsOfTheirOwn()
    {
        var words = game.Content.Get<JapaneseWordsDictionaries>("dictionary/all");
        var name = game.Content.Get<GameTextDictionaryVariable>("names/all").Keys.First();
        Assert.NotNull(words.Get(name, 'n'));
        Assert.Null(words.Get(name, 'w'));
    }
}
