using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Navigation;

namespace Zentoria.Tests.Input;

/// <summary>The game with its managers and a canvas to put things on.</summary>
sealed class InputGame : IDisposable
{
    public InputGame()
    {
        Canvas = RectObjects.Create("Canvas");
        Canvas.AddComponent<UICanvas>();
        Play.App.Scenes.Active.Add(Canvas);
    }

    public TestGame Play { get; } = new(width: 1920, height: 1080);
    public SceneObject Canvas { get; }
    public TestDevices Devices => Play.Devices;
    public UINavigator Navigator => UINavigator.Instance!;
    public PlayerInput Player => Play.App.Scenes.FindComponent<PlayerInput>()!;

    /// <summary>What gamepad and keyboard have chosen.</summary>
    public RectTransform? Chosen => Canvas.GetAllInChildren<BaseUINavigationTarget>().SingleOrDefault(x => x.IsSelected.Value)?.RectTransform;

    public string ChosenName => Chosen?.Object.Name ?? "";

    public SceneObject Show(string template)
    {
        var made = SceneObject.Instantiate(Asset<Template>(template), Canvas);
        Assert.Empty(ContentLibrary.Current.Problems);
        Play.Frames(4);
        return made;
    }

    /// <summary>A button of the theme; it wakes when it is put on the canvas.</summary>
    public SceneObject AddButton(string name, string rect, Action<ButtonUINavigationTarget>? author = null, SceneObject? parent = null)
    {
        var made = Asset<Template>("ui/button").Build();
        made.Name = name;
        made.Rect().Apply(RectSettings.Parse(rect));
        author?.Invoke(made.Get<ButtonUINavigationTarget>()!);
        made.SetParent(parent ?? Canvas);
        return made;
    }

    /// <summary>Pressed alone, with enough time before the next one.</summary>
    public void Tap(Key key)
    {
        Devices.Tap(key);
        Play.Frames(6);
    }

    public void Tap(ButtonControl button)
    {
        Devices.Press(button);
        Play.Frames(1);
        Devices.Release(button);
        Play.Frames(6);
    }

    public static implicit operator TestGame(InputGame game) => game.Play;

    public void Dispose() => Play.Dispose();
}
