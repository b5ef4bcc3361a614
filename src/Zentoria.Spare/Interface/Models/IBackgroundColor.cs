using SkiaSharp;

namespace Zentoria.Interface.Models;

public interface IBackgroundColor { SKColor BackgroundColor { get; } }
