using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas;

/// <summary>Interface objects built in code.</summary>
public static class RectObjects
{
    /// <summary>An object with a rectangle, written as in content files: <c>top-left 200 60 24 24</c>.</summary>
    public static SceneObject Create(string name, string rect = "fill")
    {
        var made = new SceneObject(name, static x => new RectTransform(x));
        ((RectTransform)made.Transform).Apply(RectSettings.Parse(rect));
        return made;
    }

    public static SceneObject AddRect(this SceneObject parent, string name, string rect = "fill")
    {
        var made = Create(name, rect);
        made.SetParent(parent);
        return made;
    }

    public static RectTransform Rect(this SceneObject one) => one.Transform as RectTransform
        ?? throw new InvalidOperationException($"{one.HierarchyName} has no rectangle. Give it a rect.");
}
