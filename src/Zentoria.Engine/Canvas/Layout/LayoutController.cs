using System.Runtime.CompilerServices;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Layout;

/// <summary>Something that sizes or places rectangles. It notices by itself when they changed.</summary>
public abstract class LayoutController : Component
{
    int seen;

    public RectTransform Rect => (RectTransform)Transform;

    protected override void OnEnabled()
    {
        seen = 0;
        CanvasLayout.Add(this);
    }

    protected override void OnDisabled() => CanvasLayout.Remove(this);

    internal void RefreshIfStale()
    {
        if (Signature() != seen) CanvasLayout.Resolve(Rect);
    }

    internal void Forget() => seen = 0;

    internal void MarkFresh() => seen = Signature();

    /// <summary>A number that changes with everything the layout depends on.</summary>
    int Signature()
    {
        var hash = new Fingerprint(17);
        hash.Add(Rect.LayoutVersion);
        hash.Add(Rect.Size.GetHashCode());
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].Active || children[i].Transform is not RectTransform child) continue;
            hash.Add(RuntimeHelpers.GetHashCode(child));
            hash.Add(child.LayoutVersion);
            hash.Add(child.Size.GetHashCode());
        }
        return hash.Value;
    }

    struct Fingerprint(int start)
    {
        public int Value { get; private set; } = start;

        public void Add(int part) => Value = Value * 31 + part;
    }
}
