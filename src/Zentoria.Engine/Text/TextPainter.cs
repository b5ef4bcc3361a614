/*
 * Draws the mesh on a canvas, turning its upward y into the canvas's downward y. On the first Draw
 * after Refresh, Prepare sorts the visible characters into batches of equal font and colour, bent
 * characters and sprites, and builds a text blob for each batch. Later draws reuse this. Draw then
 * paints from back to front: marks and lines, batches, bent characters, sprites, and strikes on
 * top. Whoever changes the mesh or the layout must call Refresh, since moved corners and new
 * colours of batched characters are not noticed otherwise.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>
/// Draws a mesh: characters of one font and colour in one go, wherever they were moved. Only a character whose corners
/// moved apart is drawn alone. What was prepared once is drawn again until the mesh changes.
/// </summary>
sealed class TextPainter(ParsedText text, TextMeasure measure, LinePlacer placer, TextMeshBuilder builder, TextMesh mesh) : IDisposable
{
    /// <summary>
    /// The tolerance is in mesh units; the strike's height and width are parts of the point size.
    /// </summary>
    const float still = .01f, strikeHeight = .34f, strikeWidth = .07f;
    const int mostBlobs = 512;

    /// <summary>
    /// Changed in place through spans over the list, since a copy of the struct would lose the new
    /// counts and blob. Start is the batch's first slot in glyphs and points.
    /// </summary>
    record struct Batch(SKFont Font, SKColor Color)
    {
        public int Count;
        public int Start;
        public SKTextBlob? Blob;
    }

    readonly record struct Bent(int Character, SKMatrix Matrix);

    readonly List<Batch> batches = [];
    readonly List<Bent> bent = [];
    readonly List<int> sprites = [];
    /// <summary>
    /// Kept when the mesh changes: these blobs lie at the origin, and the matrix alone carries the
    /// place, so a moving character needs no new one.
    /// </summary>
    readonly Dictionary<(SKFont, ushort), SKTextBlob> single = [];
    readonly SKTextBlobBuilder blobs = new();
    readonly SKPaint paint = new() { IsAntialias = true };
    /// <summary>
    /// The batch of each character by index, or -1. The array may be longer than the text, and
    /// entries past its end are stale.
    /// </summary>
    int[] batchOf = [];
    ushort[] glyphs = [];
    SKPoint[] points = [];
    bool isPrepared;

    public void Refresh() => isPrepared = false;

    public void Draw(SKCanvas canvas, float x, float y, float opacity, ITextSprites? art)
    {
        if (!isPrepared) Prepare();
        canvas.Save();
        canvas.Translate(x, y);
        foreach (var decoration in builder.Decorations)
            if (decoration.Kind != DecorationKind.Strike) DrawDecoration(canvas, decoration, opacity);
        foreach (var batch in batches)
        {
            paint.Color = Fade(batch.Color, opacity);
            canvas.DrawText(batch.Blob!, 0, 0, paint);
        }
        foreach (var one in bent) DrawBent(canvas, one, opacity);
        foreach (var sprite in sprites) DrawSprite(canvas, sprite, opacity, art);
        foreach (var decoration in builder.Decorations)
            if (decoration.Kind == DecorationKind.Strike) DrawDecoration(canvas, decoration, opacity);
        canvas.Restore();
    }

    static SKColor Fade(SKColor color, float opacity) => opacity >= 1 ? color : color.WithAlpha((byte)(color.Alpha * opacity));

    /// <summary>
    /// All characters are sorted before any batch is filled, because a batch's start depends on the
    /// final counts of those before it.
    /// </summary>
    void Prepare()
    {
        Clear();
        var characters = CollectionsMarshal.AsSpan(placer.Characters);
        if (batchOf.Length < characters.Length) Grow(characters.Length);
        for (var i = 0; i < characters.Length; i++) batchOf[i] = Sort(i, characters[i]);
        FillBatches(characters);
        isPrepared = true;
    }

    void Clear()
    {
        foreach (var batch in batches) batch.Blob?.Dispose();
        batches.Clear();
        bent.Clear();
        sprites.Clear();
    }

    /// <summary>
    /// Nothing is copied, as Prepare writes every entry it reads afterwards. Doubling spares new
    /// arrays while a text grows.
    /// </summary>
    void Grow(int length)
    {
        batchOf = new int[length * 2];
        glyphs = new ushort[length * 2];
        points = new SKPoint[length * 2];
    }

    /// <summary>The character's batch, or -1 when it is drawn alone or not at all.</summary>
    int Sort(int number, in TextCharacter character)
    {
        // Must come first: a hidden character's vertex index is 0 and would fetch another one's
        // colour.
        if (!character.IsVisible) return -1;
        var color = mesh.Colors[character.VertexIndex];
        if (color.Alpha == 0) return -1;
        if (text.Pieces[character.Piece].Kind == PieceKind.Sprite)
        {
            sprites.Add(number);
            return -1;
        }
        if (!IsMovedOnly(character))
        {
            bent.Add(new Bent(number, Bend(character)));
            return -1;
        }
        var font = FontOf(character);
        var all = CollectionsMarshal.AsSpan(batches);
        // Searched from the newest batch, which the previous character often used. Red, black and
        // red characters give two batches, not three.
        for (var i = all.Length - 1; i >= 0; i--)
        {
            if (all[i].Color != color || !ReferenceEquals(all[i].Font, font)) continue;
            all[i].Count++;
            return i;
        }
        batches.Add(new Batch(font, color) { Count = 1 });
        return batches.Count - 1;
    }

    SKFont FontOf(in TextCharacter character)
    {
        ref var place = ref measure.Placements[character.Piece];
        return place.Glyph.Face.At(place.Size, place.IsSlanted);
    }

    /// <summary>Puts the characters of each batch side by side and makes one blob of them.</summary>
    void FillBatches(Span<TextCharacter> characters)
    {
        var all = CollectionsMarshal.AsSpan(batches);
        // Counts of 3, 2 and 4 give starts of 0, 3 and 5.
        for (var i = 1; i < all.Length; i++) all[i].Start = all[i - 1].Start + all[i - 1].Count;
        // Count now serves as the write position and is back at its old value once the characters
        // are placed.
        foreach (ref var batch in all) batch.Count = 0;
        for (var i = 0; i < characters.Length; i++)
        {
            if (batchOf[i] < 0) continue;
            ref var batch = ref all[batchOf[i]];
            var slot = batch.Start + batch.Count++;
            var corner = mesh.Vertices[characters[i].VertexIndex];
            glyphs[slot] = measure.Placements[characters[i].Piece].Glyph.Id;
            // The corner lies Descent below the base line, where the glyph's pen belongs. At size
            // 100 a corner at y -100 gives 100 - 12 = 88 on the canvas.
            points[slot] = new SKPoint(corner.X, -corner.Y - EmBox.Descent * characters[i].PointSize);
        }
        foreach (ref var batch in all) batch.Blob = Blob(batch.Font, batch.Start, batch.Count);
    }

    SKTextBlob Blob(SKFont font, int start, int count)
    {
        blobs.AddPositionedRun(glyphs.AsSpan(start, count), font, points.AsSpan(start, count));
        return blobs.Build()!;
    }

    /// <summary>
    /// Compares the sides of the quad with the size from the layout, so a scaled or turned
    /// character fails while a shifted one passes. Depth is ignored.
    /// </summary>
    bool IsMovedOnly(in TextCharacter character)
    {
        var quad = mesh.Vertices.Slice(character.VertexIndex, 4);
        var size = new Vector2(character.Advance, character.Top - character.Bottom);
        return Near(quad[1] - quad[0], 0, size.Y) && Near(quad[2] - quad[0], size.X, size.Y) && Near(quad[3] - quad[0], size.X, 0);

        static bool Near(Vector3 side, float x, float y) => MathF.Abs(side.X - x) < still && MathF.Abs(side.Y - y) < still;
    }

    /// <summary>The nearest matrix: what stays a parallelogram is met exactly.</summary>
    SKMatrix Bend(in TextCharacter character)
    {
        var quad = mesh.Vertices.Slice(character.VertexIndex, 4);
        // The mean of the bottom and top sides per unit of advance: (1, 0) at rest, (2, 0) at
        // double width. The next line does the same for the height.
        var across = (quad[3] - quad[0] + quad[2] - quad[1]) / (2 * character.Advance);
        var up = (quad[1] - quad[0] + quad[2] - quad[3]) / (2 * (character.Top - character.Bottom));
        var middle = (quad[0] + quad[1] + quad[2] + quad[3]) / 4;
        // Steps back from the quad's middle to the pen: half the advance along the base line and
        // .38 of the point size down to it.
        var pen = middle - across * character.Advance / 2 - up * (EmBox.Ascent - EmBox.Descent) / 2 * character.PointSize;
        // The signs flip y both in the glyph's own space and on the canvas. At rest this leaves a
        // mere shift to the pen.
        return new SKMatrix(across.X, -up.X, pen.X, -across.Y, up.Y, -pen.Y, 0, 0, 1);
    }

    void DrawBent(SKCanvas canvas, in Bent one, float opacity)
    {
        var character = placer.Characters[one.Character];
        var font = FontOf(character);
        var glyph = measure.Placements[character.Piece].Glyph.Id;
        if (!single.TryGetValue((font, glyph), out var blob))
        {
            // All blobs go at once when the cache is full; the new one is made afterwards and so
            // survives. Slot 0 is free to reuse, since the batches already have their blobs.
            if (single.Count >= mostBlobs) ClearSingle();
            (glyphs[0], points[0]) = (glyph, default);
            single[(font, glyph)] = blob = Blob(font, 0, 1);
        }
        canvas.Save();
        canvas.Concat(one.Matrix);
        paint.Color = Fade(mesh.Colors[character.VertexIndex], opacity);
        canvas.DrawText(blob, 0, 0, paint);
        canvas.Restore();
    }

    void DrawSprite(SKCanvas canvas, int number, float opacity, ITextSprites? art)
    {
        var character = placer.Characters[number];
        var quad = mesh.Vertices.Slice(character.VertexIndex, 4);
        // Only the top left and bottom right corners count, so a sprite follows shifts and scaling
        // but stays upright.
        var bounds = new SKRect(quad[1].X, -quad[1].Y, quad[3].X, -quad[3].Y);
        art?.Draw(canvas, text.Sprites[text.Pieces[character.Piece].Value].Name, bounds, Fade(mesh.Colors[character.VertexIndex], opacity));
    }

    void DrawDecoration(SKCanvas canvas, in Decoration decoration, float opacity)
    {
        if (decoration.Kind is DecorationKind.Line or DecorationKind.Dots)
        {
            var vertices = mesh.Vertices.Slice(decoration.VertexIndex, TextMesh.LineVertices);
            // Vertex 0 is the bottom left of the first quad and 10 the top right of the third; the
            // vertices between them have no effect here.
            var bounds = new SKRect(vertices[0].X, -vertices[10].Y, vertices[10].X, -vertices[0].Y);
            paint.Color = Fade(mesh.Colors[decoration.VertexIndex], opacity);
            if (decoration.Kind == DecorationKind.Dots) DrawDots(canvas, bounds);
            else canvas.DrawRoundRect(bounds, bounds.Height / 2, bounds.Height / 2, paint);
            return;
        }
        DrawBehindOrThrough(canvas, decoration, opacity);
    }

    void DrawDots(SKCanvas canvas, SKRect bounds)
    {
        var radius = bounds.Height / 2;
        // Centres lie two diameters apart: a height of 4 and a width of 20 put them at 2, 10 and
        // 18.
        for (var x = bounds.Left + radius; x <= bounds.Right; x += 4 * radius) canvas.DrawCircle(x, bounds.MidY, radius, paint);
    }

    /// <summary>Marks and strokes end with the last character that can be seen: they grow while a text is typed.</summary>
    void DrawBehindOrThrough(SKCanvas canvas, in Decoration decoration, float opacity)
    {
        // Colours may have been faded in the mesh since the build, so transparent characters at
        // the end are passed over as well as hidden ones.
        var end = decoration.Last;
        while (end >= decoration.First && !(placer.Characters[end].IsVisible && mesh.Colors[placer.Characters[end].VertexIndex].Alpha > 0)) end--;
        if (end < decoration.First) return;
        // Places come from the layout, not the mesh, so marks and strikes stay where they are when
        // characters are moved.
        var first = placer.Characters[decoration.First];
        var last = placer.Characters[end];
        var right = last.Origin.X + last.Advance;
        var color = mesh.Colors[first.VertexIndex];
        if (decoration.Kind == DecorationKind.Strike)
        {
            // At size 100 with the base line at 88, the stroke runs from 50.5 to 57.5.
            var middle = -first.Origin.Y - strikeHeight * first.PointSize;
            var half = strikeWidth * first.PointSize / 2;
            paint.Color = Fade(color, opacity);
            canvas.DrawRect(new SKRect(first.Origin.X, middle - half, right, middle + half), paint);
            return;
        }
        var box = new SKRect(first.Origin.X - MarkBox.Side, -first.Origin.Y - MarkBox.Above * first.PointSize, right + MarkBox.Side,
            -first.Origin.Y + MarkBox.Below * first.PointSize);
        // The mark keeps its own colour but fades with its first character: an alpha of 128 there
        // halves it.
        paint.Color = Fade(decoration.Color, opacity * color.Alpha / 255);
        canvas.DrawRoundRect(box, MarkBox.Corner, MarkBox.Corner, paint);
    }

    void ClearSingle()
    {
        foreach (var blob in single.Values) blob.Dispose();
        single.Clear();
    }

    public void Dispose()
    {
        Clear();
        ClearSingle();
        blobs.Dispose();
        paint.Dispose();
    }
}
