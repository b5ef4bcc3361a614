using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Core;
using Zentoria.Japanese.Audio;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Tests.Japanese;

public class KanaAudioTests
{
    [Theory]
    [InlineData("か", "Audio/Kana/ka")]
    [InlineData("ヒ", "Audio/Kana/hi")]
    [InlineData("じ", "Audio/Kana/di")]
    [InlineData("ぢ", "Audio/Kana/di")]
    [InlineData("ず", "Audio/Kana/du")]
    [InlineData("きゃ", "Audio/Kana/kya")]
    public void KanaThatSoundAlikeShareARecording(string kana, string address) => Assert.Equal(address, KanaAudioUtils.GetKanaAudioAddress(new Kana(kana)));

    [Theory]
    [InlineData("ti", "chi")]
    [InlineData("nn", "n")]
    [InlineData("sya", "sha")]
    [InlineData("zi", "ji")]
    public void TypedSpellingsFindTheMainOne(string romaji, string name) => Assert.Equal("Audio/Kana/" + name, KanaAudioUtils.GetRomanjiAudioPath(romaji));

    [Fact]
    public void EveryKanaHasAVoice()
    {
        using var app = new App();
        Assert.All(JapaneseConstants.GetAllKana(), static x => Assert.NotNull(AudioLibrary.Current.Find(KanaAudioUtils.GetKanaAudioAddress(new Kana(x)))));
    }
}
