using SkiaSharp;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Looks;

public enum MaterialKind
{
    /// <summary>Multiplies the graphic's own colours with <see cref="Material.Color"/>.</summary>
    Tint,
    /// <summary>Fills the graphic's shape with the colours of <see cref="Material.Colors"/>, from the left to the right.</summary>
    HorizontalGradient,
    /// <summary>The same from the top down.</summary>
    VerticalGradient,
    /// <summary>One colour a corner: upper left, upper right, lower left, lower right.</summary>
    FourCorners,
}

/// <summary>A look that graphics can share and swap.</summary>
public sealed class Material : DataAsset
{
    [Authored] MaterialKind _kind;
    [Authored] SKColor _color = SKColors.White;
    [Authored] MaterialColor[] _colors = [];

    SKShader? gradient;

    public MaterialKind Kind => _kind;

    public SKColor Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            Version++;
        }
    }

    public IReadOnlyList<MaterialColor> Colors => _colors;

    /// <summary>Grows with every change of a colour, for those who keep pictures made with it.</summary>
    public int Version { get; private set; }

    /// <summary>Made on first use and after a change of a colour.</summary>
    internal SKShader Gradient => gradient ??= Gradients.Make(this);

    public static Material Create(MaterialKind kind, params MaterialColor[] colors) => new() { _kind = kind, _colors = colors };

    /// <summary>A named colour such as <c>_Color2</c>.</summary>
    public SKColor GetColor(string name) => _colors[IndexOf(name)].Color;

    public void SetColor(string name, SKColor color)
    {
        var index = IndexOf(name);
        if (_colors[index].Color == color) return;
        _colors[index] = new MaterialColor(name, color);
        Version++;
        Forget();
    }

    protected override void OnUnloaded() => Forget();

    void Forget()
    {
        gradient?.Dispose();
        gradient = null;
    }

    int IndexOf(string name)
    {
        var index = Array.FindIndex(_colors, x => x.Name == name);
        return index >= 0 ? index
            : throw new ArgumentException($"Material '{Name}' has no colour '{name}', only {string.Join(", ", _colors.Select(static x => x.Name))}.");
    }
}

public readonly record struct MaterialColor(string Name, SKColor Color);
