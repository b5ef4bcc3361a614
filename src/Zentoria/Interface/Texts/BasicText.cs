using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts;

/// <summary>The base of whatever shows a text.</summary>
[Requires(typeof(Text))]
public class BasicText : Component
{
    protected Text _text = null!;

    public SKColor DefaultColor { get; private set; }
    public float DefaultFontSize { get; private set; }

    protected override void OnCreated()
    {
        _text = Get<Text>()!;
        DefaultColor = _text.Color;
        DefaultFontSize = _text.FontSize;
    }

    public void SetText(string? text) => _text.Value = text ?? "";

    public void SetColor(SKColor color) => _text.Color = color;

    public void ResetColorToDefault() => SetColor(DefaultColor);

    public SKColor GetColor() => _text.Color;

    public void SetBold(bool bold) => _text.FontStyle = bold ? FontStyles.Bold : FontStyles.Normal;

    public void SetFontSize(int size) => _text.FontSize = size;

    public void SetLocalPosition(Vector2 position) => Transform.LocalPosition = new Vector3(position, 0);
}
