using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.World.Drawing;

/// <summary>Everything that is seen of a world, drawn in order, with the dark and its lights on top.</summary>
public sealed class WorldView : IDisposable
{
    /// <summary>In tiles above the feet.</summary>
    static readonly Vector2[] face = [new(-.3f, 1.35f), new(.3f, 1.35f), new(0, 1.1f), new(0, 1.7f)];

    readonly List<WorldItem> items = [];
    readonly WorldCanvas canvas = new();
    readonly LightMap lightMap = new();
    int tile;

    /// <summary>Seen where there is nothing.</summary>
    public SKColor Background { get; set; } = new(0x4B, 0x38, 0x32);

    /// <summary>What the world's colours are multiplied with; white is day.</summary>
    public SKColor Shade { get; set; } = SKColors.White;

    /// <summary>Whether windows and lamps shine; the shade alone may also be a dim hall.</summary>
    public bool IsNight { get; set; }

    /// <summary>What the clocks show.</summary>
    public float Hour { get; set; }

    /// <summary>What stands before them becomes see-through.</summary>
    public PersonItem? Hero
    {
        get => canvas.Hero;
        set => canvas.Hero = value;
    }

    public IReadOnlyList<WorldItem> Items => items;
    public List<WorldLight> Lights { get; } = [];

    public void Add(WorldItem item)
    {
        items.Add(item);
        SortLast();
    }

    public void AddRange(IEnumerable<WorldItem> added)
    {
        items.AddRange(added);
        Sort();
    }

    public void Remove(WorldItem item) => items.Remove(item);

    /// <summary>Whether nothing would be drawn over the hero's face, stood they there.</summary>
    public bool IsFaceSeen(Vector2 feet)
    {
        foreach (var item in items)
            if (item is { Visible: true, Layer: >= WorldLayer.Standing } && item != Hero && (item.Layer >= WorldLayer.Over || item.Depth < feet.Y)
                && Array.Exists(face, x => item.Covers(feet + x))) return false;
        return true;
    }

    /// <summary>What stands about or hangs on a wall, and is drawn at this point.</summary>
    public IEnumerable<WorldItem> FindDrawn(Vector2 point) =>
        items.Where(x => x is { Visible: true, Layer: WorldLayer.Wall or WorldLayer.Standing } && x.Covers(point));

    /// <summary>Makes all images for this size of tile on several threads, so that the first frame does not wait.</summary>
    public void Prepare(int tile) => Prepare(items, tile);

    /// <summary>Everything takes its place, whether or not somebody looks.</summary>
    public void Draw(SKCanvas? target, CameraView view, double time)
    {
        for (var i = 0; i < items.Count; i++)
            if (items[i].Visible) items[i].Move(time);
        if (target is null) return;
        canvas.Begin(target, view, time, Hour, IsNight);
        if (tile != view.Tile) Prepare(items.Where(x => x.Visible && x.IsSeen(canvas)), tile = view.Tile);
        target.Clear(Background);
        Sort();
        var next = 0;
        for (; next < items.Count && items[next].Layer < WorldLayer.Sign; next++)
            if (items[next].Visible) items[next].Draw(canvas);
        if (Shade != SKColors.White) Darken(target, view);
        for (; next < items.Count; next++)
            if (items[next].Visible) items[next].Draw(canvas);
    }

    static void Prepare(IEnumerable<WorldItem> items, int tile) =>
        Parallel.ForEach(items, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) }, item => item.Prepare(tile));

    void Darken(SKCanvas target, CameraView view)
    {
        lightMap.Begin(view, Shade);
        for (var i = 0; i < items.Count; i++)
            if (items[i].Visible && IsNight) items[i].Shine(lightMap);
        for (var i = 0; i < Lights.Count; i++)
            Lights[i].Draw(lightMap);
        lightMap.Apply(target);
    }

    public void Dispose()
    {
        foreach (var item in items)
            (item as IDisposable)?.Dispose();
        lightMap.Dispose();
    }

    // From one frame to the next only a few things pass each other, which insertion finds in one run.
    void Sort()
    {
        for (var i = 1; i < items.Count; i++)
            Sink(i);
    }

    void SortLast() => Sink(items.Count - 1);

    void Sink(int from)
    {
        var item = items[from];
        var to = from;
        while (to > 0 && items[to - 1].CompareTo(item) > 0)
        {
            items[to] = items[to - 1];
            to--;
        }
        items[to] = item;
    }
}
