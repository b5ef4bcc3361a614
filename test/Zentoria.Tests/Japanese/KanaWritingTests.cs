using System.Numerics;
using R3;
using Xunit;
using Zentoria.Japanese.Keyboard;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Keyboards;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;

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
        game.Devices.Tap(Key.LeftArrow);
        game.Frames(2);
        Tap("Ka");
        Tap("Validate");
        Assert.Equal("ざかる", field.Value);
        Assert.Equal(["ざかる"], submitted);
    }

    [Theory]
    [InlineData(1, "Sa", "かさたな", 2)]
    [InlineData(1, "Sa Sa Na", "かしなたな", 3)]
    [InlineData(1, "Dakuten", "がたな", 1)]
    [InlineData(1, "Delete", "たな", 0)]
    [InlineData(2, "Delete Delete Delete", "な", 0)]
    [InlineData(0, "Dakuten", "かたな", 0)]
    [InlineData(0, "Sa Dakuten", "ざかたな", 1)]
    [InlineData(3, "Sa Delete", "かたな", 3)]
    public void ThePadWritesWhereOneHasClicked(int place, string keys, string text, int cursor)
    {
        foreach (var goesOnTyping in new[] { true, false })
        {
            GameOptions.Instance.AutoSelectInputFieldForTests.Value = goesOnTyping;
            data.SetValue("かたな", true, false);
            ClickBehind(place);
            foreach (var key in keys.Split(' ')) Tap(key);
            Assert.Equal((text, text, cursor), (field.Value, data.Value, field.CaretPosition));
            game.Type("hana");
            Tap("Ra");
            Assert.Equal(text.Insert(cursor, "はなら"), data.Value);
        }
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
        if (isPressedInto) ClickBehind(field.Value.Length);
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

    void ClickBehind(int characters)
    {
        game.Frames();
        var label = field.Object.FindBelow("Typed").Get<Text>()!;
        game.Click(label.Rect.ToScreen(label.Rect.Rect.Center + new Vector2(((float)characters / field.Value.Length - .5f) * label.PreferredWidth, 0)));
    }

    void Tap(string key)
    {
        game.Click(data.Object.Children.Single(x => x.Name == key));
        game.Seconds(.1);
    }
}
