using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Story.Postcard;

/// <summary>Light behind single letters of a text, which comes up from the first to the last.</summary>
public sealed class LetterGlow : Graphic
{
    const float secondsOfOne = .5f;
    const float longestPause = .35f, secondsOfAll = 2;
    const byte strongest = 200;

    [Authored] Text _text = null!;

    readonly List<int> letters = [];
    float between;
    float age;
    SKShader? light;
    (float Radius, SKColor Color) madeFor;

    public LetterGlow() => ReceivesPresses = false;

    /// <summary>How many letters are lit by now.</summary>
    public int LitCount => Math.Min(letters.Count, 1 + (int)(age / between));

    public bool IsRising => age < letters.Count * between + secondsOfOne;

    protected override int Picture => IsRising ? base.Picture : HashCode.Combine(letters.Count, _text.Value, Color);

    protected override float Margin => _text.FontSize;

    /// <param name="places">Their numbers in the text.</param>
    public void Light(IReadOnlyList<int> places)
    {
        if (letters.SequenceEqual(places)) return;
        letters.Clear();
        letters.AddRange(places);
        (between, age) = (Math.Min(longestPause, secondsOfAll / letters.Count), 0);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        letters.Clear();
    }

    protected override void OnFrame()
    {
        if (IsRising) age += App.Current.Time.DeltaTime;
    }

    protected override void Paint(Painter painter)
    {
        var characters = _text.Layout.Characters;
        var radius = _text.FontSize * painter.Scale;
        var paint = painter.Paint(SKColors.White);
        paint.Shader = LightOf(radius);
        for (var i = 0; i < letters.Count; i++)
        {
            var share = Math.Clamp((age - i * between) / secondsOfOne, 0, 1);
            if (share <= 0 || letters[i] >= characters.Length) continue;
            ref readonly var letter = ref characters[letters[i]];
            var x = (letter.Origin.X + letter.Advance / 2) * painter.Scale;
            var y = -(letter.Origin.Y + letter.PointSize * .38f) * painter.Scale;
            paint.Color = SKColors.White.WithAlpha((byte)(strongest * share * painter.Opacity));
            painter.Canvas.Translate(x, y);
            painter.Canvas.DrawCircle(0, 0, radius, paint);
            painter.Canvas.Translate(-x, -y);
        }
        paint.Shader = null;
    }

    protected override void OnDestroyed() => light?.Dispose();

    SKShader LightOf(float radius)
    {
        if (light is not null && madeFor == (radius, Color)) return light;
        light?.Dispose();
        madeFor = (radius, Color);
        return light = SKShader.CreateRadialGradient(SKPoint.Empty, radius, [Color, Color.WithAlpha((byte)(Color.Alpha * .55f)), Color.WithAlpha(0)],
            [0, .45f, 1], SKShaderTileMode.Clamp);
    }
}
