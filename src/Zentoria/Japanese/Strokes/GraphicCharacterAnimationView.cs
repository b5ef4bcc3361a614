using System.Collections;
using SkiaSharp;

namespace Zentoria.Japanese.Strokes;

/// <summary>Covers a displayer's strokes and uncovers them one after another, as they are written.</summary>
public sealed class GraphicCharacterAnimationView : Component
{
    [Authored] GraphicsCharacterParameters _parameters = null!;

    readonly List<StrokeMask[]> currentMasks = [];
    readonly SKPath band = new();
    CharacterStrokes? character;
    GraphicCharacterDataContainer data = null!;
    JapaneseCharacterDrawer drawer = null!;

    protected override void OnCreated()
    {
        data = GetInParents<GraphicCharacterDataContainer>()!;
        drawer = GetInParents<JapaneseCharacterDrawer>()!;
        drawer.AnimateObservable.Subscribe(x =>
        {
            if (x.Index == 0) SetupMask();
            if (x.Index == data.Index) Animate(x.SpeedMultiplier);
        }).AddTo(this);
        drawer.HideObservable.Subscribe(_ => SetupMask()).AddTo(this);
    }

    protected override void OnDestroyed() => band.Dispose();

    /// <summary>Covers the whole character again.</summary>
    public void SetupMask()
    {
        StopRoutines();
        InitMasks(data.CharacterStrokes.Value);
    }

    public void InitMasks(CharacterStrokes? character)
    {
        this.character = character;
        currentMasks.Clear();
        if (character is not null) currentMasks.AddRange(character.cp.Select(Cover));
    }

    public void Animate(float speedMultiplier)
    {
        StopRoutines();
        StartRoutine(AnimationRoutine(speedMultiplier));
    }

    /// <summary>Leaves the written part of a stroke to be drawn on; false when there is none.</summary>
    internal bool TryClipToWritten(SKCanvas canvas, int stroke)
    {
        // Masks of the character before this one hide nothing.
        if (character is null || character != data.CharacterStrokes.Value) return true;
        var masks = currentMasks[stroke];
        if (Array.TrueForAll(masks, static x => x.IsUntouched)) return false;
        band.Rewind();
        for (var i = 0; i < masks.Length; i++)
        {
            if (!masks[i].IsRevealed) masks[i].AddTo(band);
            if (i > 0 && masks[i - 1].IsUntouched) masks[i].AddBendTo(band);
        }
        if (!band.IsEmpty) canvas.ClipPath(band, SKClipOperation.Difference, antialias: true);
        return true;
    }

    IEnumerator AnimationRoutine(float speedMultiplier)
    {
        foreach (var masks in currentMasks.ToArray())
            foreach (var mask in masks)
                yield return RevealMask(mask, _parameters.StrokeDrawDuration / speedMultiplier / masks.Length);
        drawer.Animate(data.Index + 1, 1);
    }

    static IEnumerator RevealMask(StrokeMask mask, float duration)
    {
        var time = App.Current.Time;
        for (var start = time.Time; time.Time - start <= duration;)
        {
            mask.Reveal((float)((time.Time - start) / duration));
            yield return null;
        }
        mask.Reveal(1);
    }

    /// <summary>A row of pieces along the points, each beginning where the one before ends.</summary>
    StrokeMask[] Cover(StrokeControlPoints points)
    {
        var masks = new StrokeMask[points.p.Length - 1];
        var (a, c) = (Vector2.Zero, Vector2.Zero);
        for (var i = 0; i < masks.Length; i++)
        {
            var isLast = i == masks.Length - 1;
            var (from, to) = (At(i), At(i + 1));
            var along = Vector2.Normalize((isLast ? to : At(i + 2)) - from);
            var across = new Vector2(-along.Y, along.X) * _parameters.MaskWidth / 2;
            var beyond = along * _parameters.ExtremityPadding;
            if (i == 0) (a, c) = (from - beyond + across, from - beyond - across);
            if (isLast) to += beyond;
            var (b, d) = (to + across, to - across);
            masks[i] = new StrokeMask(a, b, c, d);
            (a, c) = (b, d);
        }
        return masks;

        Vector2 At(int i) => new(points.p[i].X, points.p[i].Y);
    }
}
