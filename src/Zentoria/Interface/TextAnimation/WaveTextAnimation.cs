using SkiaSharp;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.TextAnimation;

public sealed class WaveTextAnimation : TextAnimationData
{
    [Authored] float _frequency = 5;
    [Authored] float _amplitude = 10;
    [Authored] float _effectZone = 100;
    [Authored] bool _isX = true;
    [Authored] bool _isY = true;
    [Authored] bool _byWord = false;
    [Authored] bool _perCharacter = false;

    public override void Animation(int vertexIndex, float time, int wordIndex, in TextCharacter charInfo, Span<Vector3> verts, Span<SKColor> colors,
        int totalVisibleChars, TextLayout textInfo, int startAnimIndex, int endAnimIndex)
    {
        ref var vertex = ref verts[vertexIndex];
        var wave = SinWave(GetPhase(wordIndex, charInfo, vertex), time);
        vertex += new Vector3(_isX ? wave : 0, _isY ? wave : 0, 0);
    }

    /// <summary>
    /// Where in the wave a vertex is. Words or characters move as one piece; otherwise the wave runs through the letters
    /// themselves.
    /// </summary>
    public float GetPhase(int wordIndex, in TextCharacter charInfo, Vector3 vertex) =>
        (_byWord ? wordIndex * MathF.PI : _perCharacter ? charInfo.VertexIndex / 4 * MathF.PI : vertex.X) / _effectZone;

    public float SinWave(float phase, float time) => _amplitude * MathF.Sin(phase + _frequency * time);
}

public sealed class ShakeTextAnimation : TextAnimationData
{
    const float otherAxis = 1000;

    [Authored] float _scale = 10;
    [Authored] float _frequency = 15;
    [Authored] bool _perWord = false;

    public override void Animation(int vertexIndex, float time, int wordIndex, in TextCharacter charInfo, Span<Vector3> verts, Span<SKColor> colors,
        int totalVisibleChars, TextLayout textInfo, int startAnimIndex, int endAnimIndex)
    {
        var at = _frequency * ((_perWord ? wordIndex : charInfo.VertexIndex) + time);
        verts[vertexIndex] += new Vector3(Noise.At(at, 0) - .5f, Noise.At(at, otherAxis) - .5f, 0) * _scale;
    }
}

/// <summary>Lets letters grow and shrink: each for itself, or the animated words as one.</summary>
public sealed class ScaleTextAnimation : TextAnimationData
{
    [Authored] float _minScale = 2;
    [Authored] float _maxScale = 2;
    [Authored] float _frequency = 2;
    [Authored] bool _perCharacter = false;

    public override void Animation(int vertexIndex, float time, int wordIndex, in TextCharacter charInfo, Span<Vector3> verts, Span<SKColor> colors,
        int totalVisibleChars, TextLayout textInfo, int startAnimIndex, int endAnimIndex)
    {
        var scale = _minScale + (_maxScale - _minScale) * MathF.Abs(MathF.Sin(_frequency * time));
        var centre = _perCharacter
            ? (verts[charInfo.VertexIndex] + verts[charInfo.VertexIndex + 2]) / 2
            : (verts[textInfo.GetClosestVisibleCharacter(startAnimIndex, true).VertexIndex]
                + verts[textInfo.GetClosestVisibleCharacter(endAnimIndex, false).VertexIndex + 2]) / 2;
        verts[vertexIndex] = centre + (verts[vertexIndex] - centre) * scale;
    }
}
