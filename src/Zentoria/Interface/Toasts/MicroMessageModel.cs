using SkiaSharp;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Toasts;

public sealed record MicroMessageModel(
    string Text = "",
    SKColor TextColor = default,
    GameSound? Sound = null,
    GameSound? SecondarySound = null,
    Sprite? Image = null,
    bool ShowParticle = false,
    SKColor ParticleColor = default,
    float DurationSec = 1,
    bool ShowAtMousePosition = false,
    float FontSizeMultiplier = 1,
    bool GoesFirst = false);
