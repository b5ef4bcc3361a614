using System.Numerics;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Scenes;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Japanese;

/// <summary>A stage on which Japanese is written.</summary>
sealed class JapaneseGame : Stage
{
    public JapaneseGame() => SceneObject.Instantiate(Asset<Template>("managers/input"));

    public SceneObject Show(string template)
    {
        var made = base.Show(template);
        Frames(2);
        return made;
    }

    /// <summary>An object beneath another one by its name, or by its parent's and its own: <c>Info/Romaji</c>.</summary>
    public static SceneObject Find(SceneObject root, string path)
    {
        var names = path.Split('/');
        return Below(root).FirstOrDefault(x => x.Name == names[^1] && (names.Length == 1 || x.Parent?.Name == names[0]))
            ?? throw new InvalidOperationException($"{root.Name} has no {path}.");
    }

    static IEnumerable<SceneObject> Below(SceneObject root) => root.Children.SelectMany(Below).Prepend(root);

    public static Vector2 CenterOf(SceneObject one) => one.Rect().WorldCenter;

    /// <summary>Presses the mouse there and holds it.</summary>
    public void Press(Vector2 place)
    {
        MoveTo(place);
        Devices.Press(Devices.Mouse.LeftButton);
        Frames();
    }

    public void MoveTo(Vector2 place)
    {
        Devices.MoveTo(place);
        Frames();
    }

    public void Release()
    {
        Devices.Release(Devices.Mouse.LeftButton);
        Frames();
    }
}
