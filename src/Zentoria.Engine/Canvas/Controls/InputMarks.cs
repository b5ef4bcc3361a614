using SkiaSharp;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>Caret, selection and the line below text that an input method still works on. Lies over the text's rectangle.</summary>
public sealed class InputMarks : Graphic
{
    const float caretWidth = 4;

    static readonly SKColor caretColor = new(0xFFB33623);
    static readonly SKColor selectionColor = new(0x502F4B7C);
    static readonly SKColor compositionColor = new(0xFF2F4B7C);

    readonly List<TextBox> selection = [];
    readonly List<TextBox> composition = [];

    public InputMarks() => ReceivesPresses = false;

    internal TextBox? Caret { get; set; }
    internal List<TextBox> Selection => selection;
    internal List<TextBox> Composition => composition;

    protected internal override float Margin => caretWidth;

    protected internal override int Picture
    {
        get
        {
            var hash = new HashCode();
            hash.Add(Caret);
            foreach (var box in selection) hash.Add(box);
            foreach (var box in composition) hash.Add(box);
            return hash.ToHashCode();
        }
    }

    protected internal override void Paint(Painter painter)
    {
        foreach (var box in selection) Fill(painter, box.Left, box.Top, box.Right, box.Bottom, selectionColor);
        foreach (var box in composition) Fill(painter, box.Left, box.Bottom + 3, box.Right, box.Bottom, compositionColor);
        if (Caret is { } caret) Fill(painter, caret.Left - caretWidth / 2, caret.Top, caret.Left + caretWidth / 2, caret.Bottom, caretColor);
    }

    static void Fill(Painter painter, float left, float top, float right, float bottom, SKColor color)
    {
        var scale = painter.Scale;
        var box = new SKRect(Painter.Round(left * scale), Painter.Round(-top * scale), Painter.Round(right * scale), Painter.Round(-bottom * scale));
        painter.Canvas.DrawRect(box, painter.Paint(color));
    }
}
