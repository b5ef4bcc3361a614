using SkiaSharp;
using Zentoria.Interface.Models;

namespace Zentoria.Exams.Views.Typing;

/// <summary>One character of a text field, in a place of its own.</summary>
/// <param name="UnderlineColor">Without colour it has no line.</param>
/// <param name="DisplayIndicator">The caret stands before it.</param>
/// <param name="DisplaySecondaryIndicator">The caret stands behind it.</param>
public sealed record VirtualKeyboardInputFieldCharViewModel(
    string Text, SKColor TextColor, SKColor UnderlineColor, bool DisplayIndicator, bool DisplaySecondaryIndicator)
    : IText, ITextColor, IUnderlineColor, IDisplayIndicator, IDisplaySecondaryIndicator;
