using R3;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class InputFieldTests : IDisposable
{
    readonly Stage stage = new();
    readonly ContentLibrary library = new(Engine.Content.ContentFolder.Find());
    readonly InputField field;
    readonly List<string> heard = [];

    public InputFieldTests()
    {
        field = SceneObject.Instantiate(library.Get<Template>("ui/input-field"), stage.Root).Get<InputField>()!;
        field.Changed.Subscribe(heard.Add);
        stage.Frames();
        stage.Click(field);
    }

    public void Dispose()
    {
        stage.Dispose();
        library.Dispose();
    }

    void Type(string text)
    {
        stage.Devices.Type(text);
        stage.Frames();
    }

    void Tap(params Key[] keys)
    {
        foreach (var key in keys[..^1]) stage.Devices.Press(key);
        stage.Devices.Tap(keys[^1]);
        foreach (var key in keys[..^1]) stage.Devices.Release(key);
        stage.Frames();
    }

    [Fact]
    public void KeysEditTheText()
    {
        Type("taberu");
        Tap(Key.Backspace);
        Tap(Key.LeftArrow);
        Type("x");
        Assert.Equal("tabexr", field.Value);
        Assert.Equal(["taberu", "taber", "tabexr"], heard);

        stage.Devices.Press(Key.LeftShift);
        Tap(Key.Home);
        stage.Devices.Release(Key.LeftShift);
        stage.Frames();
        Type("T");
        Assert.Equal("Tr", field.Value);
        Assert.Equal(1, field.CaretPosition);
    }

    [Fact]
    public void AWrongAnswerStaysSelectedWhenItIsPressed()
    {
        Type("sushi");
        field.SelectAll();
        // A look at the hint takes the keyboard away.
        field.Deactivate();
        stage.Click(field);
        Type("niku");
        Assert.Equal("niku", field.Value);
        field.SelectAll();
        stage.Click(field);
        stage.Click(field);
        Type("x");
        Assert.Equal(5, field.Value.Length);
    }

    [Fact]
    public void ClipboardCommandsUseTheSelection()
    {
        Type("sushi");
        stage.Devices.Press(Key.LeftCtrl);
        stage.Frames();
        stage.Devices.Tap(Key.A);
        stage.Frames();
        stage.Devices.Tap(Key.X);
        stage.Frames();
        Assert.Equal(("", "sushi"), (field.Value, stage.Clipboard.Text));
        stage.Devices.Tap(Key.V);
        stage.Frames();
        stage.Devices.Tap(Key.V);
        stage.Frames();
        Assert.Equal("sushisushi", field.Value);
    }

    [Fact]
    public void AnInputMethodComposesBeforeItTypes()
    {
        var entry = (PlainTextEntry)InputSystem.Instance.TextEntry;
        Assert.True(entry.IsActive);
        Type("日本");
        stage.Devices.Compose("ごは");
        stage.Frames();
        Assert.Equal(("日本", "日本ごは"), (field.Value, field.DisplayedText));
        Tap(Key.Backspace);
        Assert.Equal("日本", field.Value);
        stage.Save("input-composing");

        Type("ご飯");
        Assert.Equal(("日本ご飯", "日本ご飯"), (field.Value, field.DisplayedText));
        Assert.Equal(["日本", "日本ご飯"], heard);
    }

    [Fact]
    public void EnterSubmitsOnceAndGivesTheKeyboardBack()
    {
        var submitted = new List<string>();
        field.Submitted.Subscribe(submitted.Add);
        Type("hai");
        Tap(Key.Enter);
        Assert.Equal(["hai"], submitted);
        Assert.False(field.IsFocused);
        Assert.False(InputSystem.Instance.TextEntry.IsActive);
        Type("x");
        Assert.Equal("hai", field.Value);

        EventSystem.Instance.Submit(field.Object);
        Assert.Equal(["hai", "hai"], submitted);
    }

    [Fact]
    public void LimitsAndPasswords()
    {
        field.CharacterLimit = 4;
        Type("123456");
        Assert.Equal("1234", field.Value);
        // A rare kanji takes two places: it comes whole, or not at all.
        field.Value = "123";
        Type("𠮷");
        Assert.Equal("123", field.Value);
        field.Value = "123𠮷";
        Assert.Equal("123", field.Value);
        field.Value = "1234";
        field.IsPassword = true;
        Assert.Equal("●●●●", field.DisplayedText);

        heard.Clear();
        field.SetWithoutNotify("98");
        Assert.Empty(heard);
        field.Value = "98";
        Assert.Empty(heard);
        field.Value = "12345";
        Assert.Equal(["1234"], heard);
    }

    [Fact]
    public void TheKeyThatFocusesAFieldIsNotTypedIntoIt()
    {
        field.Deactivate();
        stage.Devices.Type("a");
        using var watch = stage.App.Steps.Add(Engine.Core.FramePhase.Frame, field.Activate);
        stage.Frames();
        Assert.Equal("", field.Value);
        Type("b");
        Assert.Equal("b", field.Value);
    }
}
