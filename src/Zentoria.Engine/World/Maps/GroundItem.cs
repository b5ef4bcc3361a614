using SkiaSharp;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Drawing;

namespace Zentoria.Engine.World.Maps;

/// <summary>
/// The ground of a room with everything that lies on it for good. It is drawn in squares of some tiles, of which only
/// those near the camera are kept.
/// </summary>
sealed class GroundItem : WorldItem, IDisposable
{
    /// <summary>Of a square, at most: larger ones cost memory around the picture, smaller ones calls.</summary>
    const int mostPixels = 640;
    /// <summary>Rows below the border. The picture goes that far when a talk covers its lower part.</summary>
    const int beyond = 8;

    readonly ArtLibrary art;
    readonly MapRoom room;
    readonly List<(MapThing Thing, MapPlace Place)> flats = [];
    readonly Dictionary<SKPointI, ArtImage> chunks = [];
    readonly List<SKPointI> far = [];
    readonly List<SKPointI> missing = [];
    readonly List<(ArtImage Image, int X, int Y)> laid = [];
    readonly int lastRow;
    int tile, side;

    public GroundItem(ArtLibrary art, MapRoom room)
    {
        (this.art, this.room) = (art, room);
        lastRow = room.Ground.Rows - 1 + (IsOutdoors(room.Ground) ? beyond : 0);
        Layer = WorldLayer.Ground;
    }

    public void AddFlat(MapThing thing, MapPlace place) => flats.Add((thing, place));

    public override void Prepare(int tile)
    {
        var found = new List<GroundPiece>();
        for (var row = 0; row < room.Ground.Rows; row++)
            for (var column = 0; column < room.Ground.Columns; column++)
                room.Ground.AddPieces(column, row, found);
        foreach (var drawing in found.Select(piece => piece.Tile).Distinct())
            Image(drawing, tile);
        foreach (var (thing, place) in flats)
            Image(thing, place, tile);
    }

    public override void Draw(WorldCanvas canvas)
    {
        var view = canvas.View;
        if (tile != view.Tile)
        {
            Clear();
            tile = view.Tile;
            side = tile * 8 <= mostPixels ? 8 : 4;
            LayFlats();
        }
        var (left, top) = Corner();
        var size = side * tile;
        SKRectI seen = new(
            Math.Max(0, Divide(view.Left - left, size)), Math.Max(0, Divide(view.Top - top, size)),
            Math.Min((room.Ground.Columns - 1) / side, Divide(view.Left + view.Screen.Width - 1 - left, size)),
            Math.Min(lastRow / side, Divide(view.Top + view.Screen.Height - 1 - top, size)));
        FindMissing(seen);
        if (missing.Count > 0) MakeMissing();
        else MakeOneAhead(seen);
        for (var row = seen.Top; row <= seen.Bottom; row++)
            for (var column = seen.Left; column <= seen.Right; column++)
                canvas.Draw(chunks[new SKPointI(column, row)], new SKPointI(left + column * size, top + row * size));
        ForgetFar(seen);
    }

    public void Dispose() => Clear();

    static bool IsOutdoors(MapGround ground)
    {
        for (var column = 0; column < ground.Columns; column++)
            if (ground.Kind(column, ground.Rows - 1).Steps == "-") return false;
        return true;
    }

    (int Left, int Top) Corner() => (CameraView.Pixel(room.Bounds.Min.X * tile), CameraView.Pixel(-room.Bounds.Max.Y * tile));

    static int Divide(int a, int b) => (int)Math.Floor((double)a / b);

    void LayFlats()
    {
        laid.Clear();
        Parallel.ForEach(flats, x => Image(x.Thing, x.Place, tile));
        var (left, top) = Corner();
        foreach (var (thing, place) in flats)
        {
            var image = Image(thing, place, tile);
            laid.Add((image, CameraView.Pixel(place.At.X * tile - image.Size.Width / 2) - left,
                CameraView.Pixel(-place.At.Y * tile - image.Size.Height) - top));
        }
    }

    void FindMissing(SKRectI squares)
    {
        missing.Clear();
        for (var row = squares.Top; row <= squares.Bottom; row++)
            for (var column = squares.Left; column <= squares.Right; column++)
                if (!chunks.ContainsKey(new SKPointI(column, row))) missing.Add(new SKPointI(column, row));
    }

    /// <summary>Where one has just arrived, the whole picture is missing.</summary>
    void MakeMissing()
    {
        var made = new ArtImage[missing.Count];
        Parallel.For(0, made.Length, i => made[i] = Make(missing[i]));
        for (var i = 0; i < made.Length; i++) chunks[missing[i]] = made[i];
    }

    /// <summary>The squares around the seen ones come one a frame, before the camera gets there.</summary>
    void MakeOneAhead(SKRectI seen)
    {
        FindMissing(new SKRectI(Math.Max(0, seen.Left - 1), Math.Max(0, seen.Top - 1),
            Math.Min((room.Ground.Columns - 1) / side, seen.Right + 1), Math.Min(lastRow / side, seen.Bottom + 1)));
        if (missing.Count > 0) chunks[missing[0]] = Make(missing[0]);
    }

    void ForgetFar(SKRectI seen)
    {
        foreach (var at in chunks.Keys)
            if (at.X < seen.Left - 2 || at.X > seen.Right + 2 || at.Y < seen.Top - 2 || at.Y > seen.Bottom + 2) far.Add(at);
        foreach (var at in far)
            if (chunks.Remove(at, out var chunk)) chunk.Image.Dispose();
        far.Clear();
    }

    void Clear()
    {
        foreach (var chunk in chunks.Values)
            chunk.Image.Dispose();
        chunks.Clear();
    }

    ArtImage Make(SKPointI at)
    {
        int left = at.X * side, top = at.Y * side;
        int columns = Math.Min(side, room.Ground.Columns - left), rows = Math.Min(side, lastRow + 1 - top);
        var whole = true;
        var pieces = new List<GroundPiece>();
        var info = new SKImageInfo(columns * tile, rows * tile, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            for (var row = 0; row < rows; row++)
                for (var column = 0; column < columns; column++)
                {
                    pieces.Clear();
                    room.Ground.AddPieces(left + column, Math.Min(top + row, room.Ground.Rows - 1), pieces);
                    whole &= pieces.Count > 0;
                    foreach (var piece in pieces)
                        Draw(canvas, piece, column * tile, row * tile);
                }
            DrawFlats(canvas, at);
        }
        if (whole) bitmap.SetImmutable();
        // Pixels that are known to be opaque are copied instead of blended.
        using var pixels = bitmap.PeekPixels();
        using var opaque = pixels.WithAlphaType(whole ? SKAlphaType.Opaque : SKAlphaType.Premul);
        return new ArtImage(SKImage.FromPixelCopy(opaque), default, info.Size);
    }

    void Draw(SKCanvas canvas, GroundPiece piece, int x, int y)
    {
        var image = Image(piece.Tile, tile);
        if (piece.Part == GroundPart.Whole)
        {
            image.Draw(canvas, x, y);
            return;
        }
        var half = CameraView.Pixel(tile / 2f);
        canvas.Save();
        canvas.ClipRect(piece.Part switch
        {
            GroundPart.Nw => new SKRect(x, y, x + half, y + half),
            GroundPart.Ne => new SKRect(x + half, y, x + tile, y + half),
            GroundPart.Sw => new SKRect(x, y + half, x + half, y + tile),
            GroundPart.Se => new SKRect(x + half, y + half, x + tile, y + tile),
            _ => new SKRect(x, y, x + tile, y + CameraView.Pixel(tile * 12 / 64f)),
        });
        image.Draw(canvas, x, y);
        canvas.Restore();
    }

    void DrawFlats(SKCanvas canvas, SKPointI at)
    {
        var (left, top, size) = (at.X * side * tile, at.Y * side * tile, side * tile);
        foreach (var (image, x, y) in laid)
            if (x < left + size && y < top + size && x + image.Size.Width > left && y + image.Size.Height > top) image.Draw(canvas, x - left, y - top);
    }

    ArtImage Image(string drawing, int tile) => art.Image("world/" + drawing, tile / 64f);

    ArtImage Image(MapThing thing, MapPlace place, int tile) =>
        art.Image("world/" + place.File, tile / 64f * (thing.Size ?? 1), ThingItem.TintOf(thing), thing.Mirror);
}
