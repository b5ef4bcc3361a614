using SkiaSharp;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Typewriter;

/// <summary>How each character appears while a text is typed.</summary>
public interface ITextTyperAnimation
{
    /// <summary>How long typing stands still at a pause.</summary>
    float PauseDurationSec { get; }

    /// <summary>How long one character takes, measured by the time between two of them.</summary>
    float CharacterAnimationDurationMultiplier { get; }

    /// <summary>Changes the four vertices and colours of one character.</summary>
    /// <param name="visibleIndex">Its place among the drawn characters.</param>
    /// <param name="currentVisibleCharacters">The place that typing has reached.</param>
    /// <param name="t">How far it has come, 0 to 1.</param>
    void Animation(int visibleIndex, int currentVisibleCharacters, float t, Span<Vector3> vertices, Span<SKColor> colors, in TextCharacter character);
}

/// <summary>Characters pop up one after another.</summary>
public sealed class DefaultTextTyperAnimation : ITextTyperAnimation
{
    public float PauseDurationSec => 1;

    public float CharacterAnimationDurationMultiplier => 1;

    public void Animation(int visibleIndex, int currentVisibleCharacters, float t, Span<Vector3> vertices, Span<SKColor> colors, in TextCharacter character)
    {
        var alpha = (byte)(currentVisibleCharacters < visibleIndex ? 0 : 255);
        foreach (ref var color in colors.Slice(character.VertexIndex, 4)) color = color.WithAlpha(alpha);
    }
}

public abstract class TextTyperAnimation : DataAsset, ITextTyperAnimation
{
    [Authored] float _characterAnimationDurationMultiplier = 3;
    [Authored] float _pauseDurationSec = 1;

    public virtual float PauseDurationSec => _pauseDurationSec;

    public virtual float CharacterAnimationDurationMultiplier => _characterAnimationDurationMultiplier;

    public abstract void Animation(int visibleIndex, int currentVisibleCharacters, float t, Span<Vector3> vertices, Span<SKColor> colors,
        in TextCharacter character);
}

/// <summary>Characters fade in while they drop into their place.</summary>
public sealed class StandardTextTyperAnimation : TextTyperAnimation
{
    [Authored] float _offsetScale = .1f;
    [Authored] bool _animatedScale = false;

    public override void Animation(int visibleIndex, int currentVisibleCharacters, float t, Span<Vector3> vertices, Span<SKColor> colors,
        in TextCharacter character)
    {
        var isTyped = currentVisibleCharacters >= visibleIndex;
        var (sin, cos) = MathF.SinCos(t * MathF.PI / 2);
        var scale = !isTyped ? 0 : _animatedScale ? t : 1;
        var offset = new Vector3(0, isTyped ? cos * _offsetScale * character.PointSize : 0, 0);
        var alpha = (byte)(isTyped ? sin * 255 : 0);

        var quad = vertices.Slice(character.VertexIndex, 4);
        var centre = (quad[0] + quad[2]) / 2;
        foreach (ref var vertex in quad) vertex = centre + (vertex - centre) * scale + offset;
        foreach (ref var color in colors.Slice(character.VertexIndex, 4)) color = color.WithAlpha(alpha);
    }
}
