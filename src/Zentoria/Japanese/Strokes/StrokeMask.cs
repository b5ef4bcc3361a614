using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>A piece of the band that hides a stroke. Its start, from a to c, moves onto its end, from b to d.</summary>
sealed class StrokeMask(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
{
    float revealed;

    public bool IsUntouched => revealed == 0;
    public bool IsRevealed => revealed >= 1;

    public void Reveal(float share) => revealed = share;

    public void AddTo(SKPath band)
    {
        var (startA, startC) = (Vector2.Lerp(a, b, revealed), Vector2.Lerp(c, d, revealed));
        AddTriangle(band, startA, b, startC);
        AddTriangle(band, startC, b, d);
    }

    /// <summary>Fills the gap that a sharp bend leaves between this piece and the one before.</summary>
    public void AddBendTo(SKPath band)
    {
        var centre = (a + c) / 2;
        band.AddCircle(centre.X, centre.Y, Vector2.Distance(a, c) / 2);
    }

    /// <summary>All turn the same way round, so that those that overlap leave no hole.</summary>
    static void AddTriangle(SKPath band, Vector2 one, Vector2 two, Vector2 three)
    {
        var (u, v) = (two - one, three - one);
        if (u.X * v.Y < u.Y * v.X) (two, three) = (three, two);
        band.MoveTo(one.X, one.Y);
        band.LineTo(two.X, two.Y);
        band.LineTo(three.X, three.Y);
        band.Close();
    }
}
