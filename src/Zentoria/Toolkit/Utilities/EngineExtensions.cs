using SkiaSharp;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.World.Components;

namespace Zentoria.Toolkit.Utilities;

public static class EngineExtensions
{
    public static string GetHierarchyName(this SceneObject obj) => obj.HierarchyName;

    public static void DestroyAllChildren(this SceneObject obj)
    {
        for (var i = obj.Children.Count - 1; i >= 0; i--) obj.Children[i].Destroy();
    }

    public static SceneObject[] GetChildren(this SceneObject obj) => [.. obj.Children];

    public static void SetActive(this Scene scene, bool active)
    {
        foreach (var root in scene.Roots.ToArray()) root.Active = active;
    }

    /// <summary>How much of the world the camera shows from side to side.</summary>
    public static float GetWidth(this WorldCamera camera) => (float)camera.ScreenSize.Width / camera.View.Tile;

    public static float GetHeight(this WorldCamera camera) => (float)camera.ScreenSize.Height / camera.View.Tile;

    public static bool IsInViewPort(this WorldCamera camera, Vector2 position) => camera.Sees(position);

    /// <summary>As if the player had confirmed the object.</summary>
    public static void TriggerSubmit(this SceneObject obj) => EventSystem.Instance.Submit(obj);

    public static SKColor CopyWithDifferentAlpha(this SKColor color, float a) => color.WithAlpha((byte)MathF.Round(a * 255));

    public static bool TryCast<T>(this object? obj, out T? result)
    {
        result = obj is T known ? known : default;
        return obj is T;
    }
}

public static class VectorExtensions
{
    public static float DistanceTo(this Vector2 p1, Vector2 p2) => Vector2.Distance(p1, p2);

    /// <summary>A quarter turn counter-clockwise.</summary>
    public static Vector2 GetOrthogonal(this Vector2 v) => new(-v.Y, v.X);

    public static Vector2 ToVector2(this Vector3 vector) => new(vector.X, vector.Y);
}

public static class SystemExtensions
{
    public static bool IsAlmostEqualTo(this float value, float other) => MathF.Abs(value - other) <= 0.0001f;

    public static bool IsAlmostZero(this float value) => value.IsAlmostEqualTo(0);
}
