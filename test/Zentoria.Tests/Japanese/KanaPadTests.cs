using R3;
using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Keyboards;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Japanese;

public sealed class KanaPadTests : IDisposable
{
    readonly JapaneseGame game = new();
    readonly SceneObject pad;
    readonly VirtualKeyboardInputData data;

    bool CanChange => data.KeyOfLastChar.Value is not null;

    public KanaPadTests()
    {
        pad = game.Show("japanese/kana-pad");
        data = pad.Get<VirtualKeyboardInputData>()!;
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Ta", -150, 0, "ち")]
    [InlineData("Ta", 0, 100, "つ")]
    [InlineData("Ta", 90, -60, "て")]
    [InlineData("Ta", 10, -400, "と")]
    [InlineData("Ta", 100, 100, "つ")]
    [InlineData("Ta", 0, 600, "")]
    [InlineData("Ya", -150, 0, "「")]
    [InlineData("Wa", 0, -150, "")]
    [InlineData("Comma", 0, 150, "？")]
    public void SlidingFromAKeyTypesTheKanaInThatDirection(string key, float x, float y, string typed)
    {
        game.Press(CenterOf(key));
        game.MoveTo(CenterOf(key) + new Vector2(x, y));
        game.Release();
        Assert.Equal(typed, data.Value);
    }

    [Fact]
    public void HoldingAKeyOpensItsKana()
    {
        game.Press(CenterOf("Ha"));
        game.Seconds(.6);
        game.Save("kana-pad-held");
        game.Release();
        Assert.Equal("は", data.Value);

        game.Press(CenterOf("Ha"));
        game.Seconds(.6);
        Assert.True(CancelableActionStack.Instance.CancelLastAction());
        game.Release();
        Assert.Equal("はは", data.Value);
        Assert.False(CancelableActionStack.Instance.CancelLastAction());
    }

    [Fact]
    public void KeysTellTheirSoundUntilItIsKnown()
    {
        Assert.Equal(("ha", "wa  n", ""), (SoundOf("Ha"), SoundOf("Wa"), SoundOf("Comma")));
        Tap("Script");
        Assert.Equal(("ha", "wa  n"), (SoundOf("Ha"), SoundOf("Wa")));
        Tap("Script");
        game.Press(CenterOf("Ha"));
        game.Seconds(.6);
        Assert.Equal(("ha", "hi", "ho"), (SoundOf("Middle"), SoundOf("FlickLeft"), SoundOf("FlickDown")));
        game.Release();

        var known = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues().Where(static x => x.Prefecture is 0 or 1))
            known.UnlockWord(word.Key, save: false);
        pad.Active = false;
        pad.Active = true;
        Assert.Equal(("", "", ""), (SoundOf("Ha"), SoundOf("Ta"), SoundOf("Wa")));

        string SoundOf(string key) => pad.FindBelow(key).FindBelow("Sound").Get<Text>()!.Value;
    }

    [Fact]
    public void TappingAgainStepsThroughTheRow()
    {
        var forms = Enumerable.Range(0, 11).Select(_ => Tap("A")).ToList();
        Assert.Equal(["あ", "い", "う", "え", "お", "ぁ", "ぃ", "ぅ", "ぇ", "ぉ", "あ"], forms);

        game.Seconds(1);
        Assert.Equal("ああ", Tap("A"));
    }

    [Theory]
    [InlineData(.65, "い")]
    [InlineData(1, "ああ")]
    public void SlowFingersCountFromWhenTheyTouchTheKey(double wait, string typed)
    {
        Tap("A");
        game.Seconds(wait);
        game.Press(CenterOf("A"));
        game.Seconds(.3);
        game.Release();
        Assert.Equal(typed, data.Value);
    }

    [Fact]
    public void AnotherKeyEndsTheSequence()
    {
        Tap("Ka");
        Tap("A");
        Assert.Equal("かあか", Tap("Ka"));
        Tap("Delete");
        Assert.Equal("かあか", Tap("Ka"));
    }

    [Fact]
    public void OneSeesWhetherTheLastKanaIsFinished()
    {
        Tap("Na");
        Assert.True(CanChange);
        game.Seconds(1);
        Assert.False(CanChange);
        foreach (var other in new[] { "Dakuten", "Script", "Delete" })
        {
            Tap("Na");
            Assert.True(CanChange);
            Tap(other);
            Assert.False(CanChange);
        }
    }

    [Fact]
    public void ATextThatIsOverIsNotGoneOnWith()
    {
        Tap("Ka");
        data.NotifyWrongAnswer("か", "き");
        Assert.Equal("か", Tap("Ka"));
        data.Reset();
        Assert.Equal("か", Tap("Ka"));
        Tap("Script");
        Assert.Equal("かカ", Tap("Ka"));
    }

    [Fact]
    public void TappingAgainCanBeSwitchedOff()
    {
        JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value = false;
        Tap("Ka");
        Assert.Equal("かか", Tap("Ka"));
    }

    [Theory]
    [InlineData("Ka", "が か")]
    [InlineData("Ha", "ば ぱ は")]
    [InlineData("Ta", "だ た")]
    [InlineData("Na", "な な")]
    public void TheMarksKeyChangesTheLastKana(string key, string forms)
    {
        Tap("Dakuten");
        Tap(key);
        Assert.Equal(forms.Split(' '), forms.Split(' ').Select(_ => Tap("Dakuten")));
    }

    [Fact]
    public void TheMarksKeyGoesOnFromWhatItFinds()
    {
        data.SetValue("ば", true, false);
        Assert.Equal("ぱ", Tap("Dakuten"));
        data.SetValue("か", true, false);
        Assert.Equal("が", Tap("Dakuten"));
        data.SetValue("つ", true, false);
        Assert.Equal(["っ", "づ", "つ"], Enumerable.Range(0, 3).Select(_ => Tap("Dakuten")));
    }

    [Fact]
    public void TheLastAllowedKanaCanStillBeChanged()
    {
        data.SetCharLimit(1, false);
        Assert.Equal("さ", Tap("Sa"));
        Assert.Equal("し", Tap("Sa"));
        game.Seconds(1);
        Assert.Equal((false, false, true), (IsUsable("Sa"), IsUsable("A"), IsUsable("Delete")));
        Assert.Equal("じ", Tap("Dakuten"));

        Tap("Delete");
        Tap("Sa");
        game.Press(CenterOf("Sa"));
        game.MoveTo(CenterOf("Sa") + new Vector2(0, 150));
        Assert.False(IsUsable("Delete"));
        game.MoveTo(CenterOf("Sa") + new Vector2(0, 600));
        game.Release();
        Assert.Equal((true, true), (IsUsable("Delete"), IsUsable("Dakuten")));
        Assert.Equal("", Tap("Delete"));
    }

    [Fact]
    public void BothScriptsAreOnThePad()
    {
        Tap("Spare");
        Tap("A");
        game.Press(CenterOf("Ka"));
        game.MoveTo(CenterOf("Ka") + new Vector2(0, -150));
        game.Release();
        Tap("Script");
        Assert.Equal("アコさ", Tap("Sa"));
    }

    [Fact]
    public void HoldingDeleteGoesOnDeleting()
    {
        data.SetValue("ひらがなかたかな", true, false);
        game.Press(CenterOf("Delete"));
        game.Seconds(.7);
        Assert.Equal(8, data.Value.Length);
        game.Seconds(.55);
        Assert.Equal(5, data.Value.Length);
        game.Release();
        Assert.Equal(4, data.Value.Length);
    }

    [Fact]
    public void AGamepadChoosesAmongTheKanaOfAKey()
    {
        var gamepad = game.Devices.Connect(new Gamepad());
        game.Frames(5);
        Push(Vector2.UnitX);
        Push(-Vector2.UnitY);
        Confirm();
        game.Save("kana-pad-gamepad");
        Push(Vector2.UnitY);
        Confirm();
        Assert.Equal("ぬ", data.Value);
        Push(-Vector2.UnitY);
        Confirm();
        Confirm();
        Assert.Equal("ぬや", data.Value);

        void Push(Vector2 direction)
        {
            game.Devices.Push(gamepad.LeftStick, direction);
            game.Seconds(.1);
            game.Devices.Push(gamepad.LeftStick, Vector2.Zero);
            game.Seconds(.1);
        }

        void Confirm()
        {
            game.Devices.Tap(gamepad.ButtonSouth);
            game.Seconds(.1);
        }
    }

    [Fact]
    public void TheKanaOfAKeyLieOverAllOtherKeys() => Assert.Equal("Flick", pad.Children.Last().Name);

    /// <summary>Left-handed people have the pad at the left edge of the screen.</summary>
    [Fact]
    public void TheKanaOfAKeyAtTheEdgeAreOnTheScreen()
    {
        pad.Rect().AnchoredPosition -= new Vector2(pad.Rect().ToScreen(pad.Rect().Rect.Min).X - 30, 0);
        game.Frames(2);
        game.Press(CenterOf("A"));
        game.Seconds(.6);
        var left = JapaneseGame.Find(pad, "FlickLeft").Rect();
        Assert.True(left.ToScreen(left.Rect.Min).X >= 0);
        game.MoveTo(CenterOf("A") - new Vector2(100, 0));
        game.Release();
        Assert.Equal("い", data.Value);
    }

    [Fact]
    public void ArrowsAndEnterWriteWithoutSubmitting()
    {
        var submitted = new List<string>();
        data.OnInputSubmit.Subscribe(submitted.Add);
        game.Frames(5);
        foreach (var key in new[] { Key.RightArrow, Key.Enter, Key.UpArrow, Key.Enter, Key.RightArrow, Key.RightArrow, Key.DownArrow, Key.DownArrow })
        {
            game.Devices.Tap(key);
            game.Seconds(.1);
        }
        Assert.Equal("く", data.Value);
        Assert.Empty(submitted);
        game.Devices.Tap(Key.Enter);
        game.Seconds(.1);
        Assert.Equal(["く"], submitted);
    }

    string Tap(string key)
    {
        game.Click(Find(key));
        game.Seconds(.1);
        return data.Value;
    }

    bool IsUsable(string key) => Find(key).Get<Button>()!.IsInteractable();

    SceneObject Find(string key) => pad.Children.Single(x => x.Name == key);

    Vector2 CenterOf(string key) => JapaneseGame.CenterOf(Find(key));
}
