namespace Zentoria.Engine.Physics;

readonly record struct CellRange(int Left, int Bottom, int Right, int Top)
{
    public long Count => (Right - Left + 1L) * (Top - Bottom + 1L);
}

/// <summary>Finds the shapes near a place. Cells share buckets, so that the world may be of any size without new memory.</summary>
sealed class Grid
{
    const float cellSize = 2;
    const int buckets = 4096;
    const int mostCells = 2048;

    struct Node { public PhysicsShape? Shape; public int Next; }

    readonly int[] heads = new int[buckets];
    readonly List<PhysicsShape> huge = [];
    readonly List<PhysicsShape> all = [];
    Node[] nodes = new Node[1024];
    int used = 1, free;
    long visit;

    static CellRange CellsOf(Bounds bounds) => new(
        Cell(bounds.Min.X), Cell(bounds.Min.Y), Cell(bounds.Max.X), Cell(bounds.Max.Y));

    static int Cell(float place) => (int)MathF.Floor(Math.Clamp(place, -1e8f, 1e8f) / cellSize);
    static int Bucket(int x, int y) => (x * 73856093 ^ y * 19349663) & buckets - 1;

    public void Add(PhysicsShape shape)
    {
        all.Add(shape);
        Place(shape, CellsOf(shape.Bounds));
    }

    public void Remove(PhysicsShape shape)
    {
        all.Remove(shape);
        Lift(shape);
    }

    public void Update(PhysicsShape shape)
    {
        var cells = CellsOf(shape.Bounds);
        if (cells == shape.Cells) return;
        Lift(shape);
        Place(shape, cells);
    }

    void Place(PhysicsShape shape, CellRange cells)
    {
        shape.Cells = cells;
        if (cells.Count > mostCells)
        {
            huge.Add(shape);
            return;
        }
        for (var y = cells.Bottom; y <= cells.Top; y++)
            for (var x = cells.Left; x <= cells.Right; x++)
            {
                ref var head = ref heads[Bucket(x, y)];
                var node = TakeNode();
                nodes[node] = new Node { Shape = shape, Next = head };
                head = node;
            }
    }

    void Lift(PhysicsShape shape)
    {
        var cells = shape.Cells;
        if (cells.Count > mostCells)
        {
            huge.Remove(shape);
            return;
        }
        for (var y = cells.Bottom; y <= cells.Top; y++)
            for (var x = cells.Left; x <= cells.Right; x++)
            {
                ref var link = ref heads[Bucket(x, y)];
                while (nodes[link].Shape != shape) link = ref nodes[link].Next;
                var node = link;
                link = nodes[node].Next;
                nodes[node] = new Node { Next = free };
                free = node;
            }
    }

    // Node 0 is never used, so that 0 can end a chain.
    int TakeNode()
    {
        if (free != 0)
        {
            var node = free;
            free = nodes[node].Next;
            return node;
        }
        if (used == nodes.Length) Array.Resize(ref nodes, used * 2);
        return used++;
    }

    /// <summary>Collects the active shapes whose bounds meet the given ones.</summary>
    public void Find(Bounds bounds, List<PhysicsShape> found)
    {
        visit++;
        var cells = CellsOf(bounds);
        if (cells.Count > mostCells)
        {
            Take(all, bounds, found);
            return;
        }
        Take(huge, bounds, found);
        for (var y = cells.Bottom; y <= cells.Top; y++)
            for (var x = cells.Left; x <= cells.Right; x++)
                for (var node = heads[Bucket(x, y)]; node != 0; node = nodes[node].Next)
                    Take(nodes[node].Shape!, bounds, found);
    }

    void Take(List<PhysicsShape> shapes, Bounds bounds, List<PhysicsShape> found)
    {
        foreach (var shape in shapes) Take(shape, bounds, found);
    }

    void Take(PhysicsShape shape, Bounds bounds, List<PhysicsShape> found)
    {
        if (shape.Visit == visit) return;
        shape.Visit = visit;
        if (shape.IsActive && shape.Bounds.Overlaps(bounds)) found.Add(shape);
    }
}
