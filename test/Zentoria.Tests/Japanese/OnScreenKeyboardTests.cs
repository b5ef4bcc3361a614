using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Keyboards;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Japanese;

public sealed class OnScreenKeyboardTests : IDisposable
{
    readonly JapaneseGame game = new();
    readonly OnScreenVirtualKeyboard keyboard = OnScreenVirtualKeyboard.Instance!;
    readonly List<string> submitted = [];

    public OnScreenKeyboardTests()
    {
        keyboard.OnSubmit.Subscribe(submitted.Add);
        game.Frames(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATextFieldIsFilledWithoutARealKeyboard()
    {
        InputOptions.Instance.AlwaysUseVirtualKeyboard.Value = true;
        var one = SceneObject.Instantiate(game.Content.Get<Template>("ui/input-field"), game.Canvas);
        one.AddComponent<OnScreenVirtualKeyboardOpenerFromInputField>();
        var field = one.Get<InputField>()!;
        var fromField = new List<string>();
        field.Submitted.Subscribe(fromField.Add);
        var closed = 0;
        keyboard.OnClose.Subscribe(_ => closed++);

        game.Frames(2);
        game.Click(one);
        game.Frames(4);
        Assert.True(keyboard.IsOpened());
        Assert.False(field.IsFocused);
        game.Save("keyboard-letters");

        Tap("Shift");
        Tap("M");
        Tap("I");
        Tap("ToSigns");
        game.Save("keyboard-signs");
        Tap("Digit4");
        Tap("SignsDelete");
        Tap("SignsToKana");
        game.Save("keyboard-kana");
        Tap("Ka");
        Tap("Validate");
        Assert.Equal(["Miか"], fromField);
        Assert.Equal("Miか", field.Value);
        game.Frames(5);
        Assert.Equal((false, 1), (keyboard.IsOpened(), closed));
    }

    [Fact]
    public void ALongTextIsNotCutByTheLimitOfTheTextBefore()
    {
        keyboard.Open("", null, 3, false, true, false, false);
        game.Frames();
        Tap("A");
        Tap("B");
        Tap("C");
        Tap("D");
        Assert.Equal("abc", keyboard.VirtualKeyboard.Value);
        keyboard.Close();
        game.Frames(2);

        keyboard.Open("おかやま", null, 0, false, false, false, false);
        keyboard.Open("other", null, 0, true, false, false, false);
        game.Frames();
        Tap("B");
        Assert.Equal("おかやまb", keyboard.VirtualKeyboard.Value);
    }

    [Theory]
    [InlineData(Key.LeftShift, "LE", "o")]
    [InlineData(Key.RightShift, "LE", "o")]
    [InlineData(Key.LeftShift, "L", "eo")]
    [InlineData(Key.LeftShift, "M", "ia")]
    public void CapitalsOfARealKeyboardStayCapitals(Key shift, string capitals, string others)
    {
        keyboard.Open("", null, 0, false, false, false, false);
        game.Frames(2);
        game.Devices.Press(shift);
        game.Type(capitals);
        game.Devices.Release(shift);
        game.Type(others);
        Assert.Equal(capitals + others, keyboard.VirtualKeyboard.Value);
    }

    [Fact]
    public void ANameBeginsWithACapitalAlsoOnceTheOldOneIsDeleted()
    {
        keyboard.Open("Jo", null, 0, false, false, false, false, isName: true);
        game.Frames(2);
        foreach (var key in new[] { "Delete", "Delete", "T", "O", "M" }) Tap(key);
        Assert.Equal("Tom", keyboard.VirtualKeyboard.Value);
    }

    [Fact]
    public void AKeyThatIsHeldWhileTheKeyboardClosesIsNotShownNextTime()
    {
        keyboard.Open("", null, 0, false, false, false, false);
        game.Frames(2);
        var (key, mouse) = (keyboard.Object.FindBelow("R"), game.Devices.Mouse);
        game.Devices.MoveTo(key.Rect().ToScreen(key.Rect().Rect.Center));
        game.Frames(2);
        game.Devices.Press(mouse.LeftButton);
        game.Frames(2);
        Assert.True(key.FindBelow("Effect").Active);
        keyboard.Close();
        game.Devices.Release(mouse.LeftButton);
        game.Frames(2);
        keyboard.Open("", null, 0, false, false, false, false);
        Assert.False(key.FindBelow("Effect").Active);
    }

    void Tap(string key)
    {
        var found = keyboard.Object.GetAllInChildren<Selectable>().Single(x => x.Object.Name == key);
        game.Click(found.Object);
        game.Seconds(.1);
    }
}
