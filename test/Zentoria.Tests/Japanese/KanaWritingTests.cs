using R3;
using Xunit;
using Zentoria.Japanese.Keyboard;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Keyboards;

namespace Zentoria.Tests.Japanese;

public sealed class KanaWritingTests : IDisposable
{
    readonly JapaneseGame game = new();
    readonly SceneObject screen;
    readonly InputField field;
    readonly VirtualKeyboardInputData data;
    readonly List<string> submitted = [];

    public KanaWritingTests()
    {
        screen = game.Show("japanese/kana-writing");
        field = screen.GetInChildren<InputField>()!;
        data = screen.GetInChildren<VirtualKeyboardInputData>()!;
        data.OnInputSubmit.Subscribe(submitted.Add);
        game.Seconds(.3);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("mika", "みか")]
    [InlineData("a", "あ")]
    [InlineData("shin'ichi", "しんいち")]
    [InlineData("konnichiha", "こんにちは")]
    [InlineData("konnnichiha", "こんにちは")]
    [InlineData("hanna", "はんな")]
    [InlineData("ten´in", "てんいn")]
    [InlineData("tení", "てんい")]
    [InlineData("arigatô", "ありがとう")]
    [InlineData("arigat^o", "ありがとう")]
    [InlineData("tsudzuku", "つづく")]
    [InlineData("arigatō", "ありがとう")]
    [InlineData("matcha", "まっちゃ")]
    [InlineData("shimbun", "しんぶn")]
    [InlineData("honn", "ほん")]
    [InlineData("ko-hi-", "こーひー")]
    [InlineData("ryouta", "りょうた")]
    public void RomajiTurnIntoKanaWhileTheyAreTyped(string keys, string kana)
    {
        game.Type(keys);
        Assert.Equal((kana, kana), (field.Value, data.Value));
        game.Devices.Tap(Key.Enter);
        game.Frames(2);
        Assert.Equal([kana], submitted);
        // With Caps Lock on.
        Assert.Equal(kana, new InputFieldRomajiToKanaConverter().ConvertInput(keys.ToUpperInvariant()));
    }

    [Theory]
    [InlineData("shinnichi", 3, "n'ichi", "しんいち")]
    [InlineData("honnya", 2, "ya", "ほんや")]
    [InlineData("honn", 2, "hon'ya", "ほんや")]
    [InlineData("onna", 1, "na", "おんな")]
    [InlineData("", 0, "honn'ya", "ほんや")]
    public void WhoeverSpellsAgainIsNotHeldToTheFirstTry(string keys, int deleted, string again, string kana)
    {
        game.Type(keys);
        for (var i = 0; i < deleted; i++)
        {
            game.Devices.Tap(Key.Backspace);
            game.Frames(2);
        }
        game.Type(again);
        Assert.Equal(kana, field.Value);
    }

    [Fact]
    public void FieldAndPadWriteTheSameText()
    {
        game.Type("sak");
        Tap("A");
        game.Save("kana-writing");
        Assert.Equal("さkあ", field.Value);
        game.Devices.Tap(Key.Backspace);
        game.Frames(2);
        game.Devices.Tap(Key.Backspace);
        game.Frames(2);
        Assert.Equal(("さ", "さ"), (field.Value, data.Value));
        Tap("Dakuten");
        game.Type("ru");
        Tap("Validate");
        Assert.Equal("ざる", field.Value);
        Assert.Equal(["ざる"], submitted);
    }

    /// <summary>A wrong answer stays selected, until one presses into the field.</summary>
    [Theory]
    [InlineData("arigato", false, "A", "あ")]
    [InlineData("arigato", true, "A", "ありがとあ")]
    [InlineData("arigato", false, "Delete", "")]
    [InlineData("arigato", true, "Delete", "ありが")]
    [InlineData("ka", false, "A", "あ")]
    [InlineData("ka", false, "Dakuten", "が")]
    public void ThePadWritesOverWhatIsSelected(string typed, bool isPressedInto, string key, string left)
    {
        game.Type(typed);
        Tap("Validate");
        data.NotifyWrongAnswer(data.Value, "ありがとう");
        game.Seconds(.5);
        Assert.True(field.IsAllSelected);
        if (isPressedInto) game.Click(field.Object);
        game.Seconds(.5);
        Tap(key);
        Assert.Equal((left, left, false), (data.Value, field.Value, field.IsAllSelected));
        Tap("Na");
        Assert.Equal(left + "な", field.Value);
    }

    [Theory]
    [InlineData("ﾊﾟﾝ", "パン")]
    [InlineData("ｋａ", "か")]
    public void BroadAndNarrowLettersCountAsOthers(string typed, string kana) => Assert.Equal(kana, new InputFieldRomajiToKanaConverter().ConvertInput(typed));

    [Fact]
    public void AnInputMethodMayWriteItAll()
    {
        field.Activate();
        game.Frames();
        game.Devices.Compose("さくら");
        game.Frames();
        Assert.Equal("", data.Value);
        game.Devices.Type("桜");
        game.Frames(2);
        Assert.Equal("桜", data.Value);
    }

    void Tap(string key)
    {
        game.Click(data.Object.Children.Single(x => x.Name == key));
        game.Seconds(.1);
    }
}
