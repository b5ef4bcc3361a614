using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Game.FrontEnd;

/// <summary>Cherry petals that cross the picture on the wind, each on its own way.</summary>
public sealed class FallingPetals : Graphic
{
    const float margin = 20;

    static readonly SKPath petal = SKPath.ParseSvgPathData("M0 9Q-9 3 0 -9Q9 3 0 9z");

    [Authored] int _count = 36;
    [Authored] float _fallSpeed = 42;
    [Authored] float _wind = 34;

    public FallingPetals() => ReceivesPresses = false;

    protected override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        var paint = painter.Paint(Color);
        var time = (float)(App.Current.Time.Time % 36000);
        var (width, height) = (painter.Width / painter.Scale + 2 * margin, painter.Height / painter.Scale + 2 * margin);
        for (var i = 0; i < _count; i++)
        {
            // Golden steps spread the petals evenly without any two being alike.
            var own = i * .618034f % 1;
            var speed = .6f + .8f * own;
            var x = (i * 397.3f + _wind * speed * time + 26 * MathF.Sin(time * speed + i)) % width;
            var y = (i * 233.7f + _fallSpeed * speed * time) % height;
            canvas.Save();
            canvas.Scale(painter.Scale);
            canvas.Translate((x + width) % width - margin, y - margin);
            canvas.RotateDegrees(i * 47 + 70 * MathF.Sin(time * .9f * speed + i));
            canvas.Scale(.5f + .5f * own);
            canvas.DrawPath(petal, paint);
            canvas.Restore();
        }
    }
}
