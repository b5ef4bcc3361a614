/*
 * Reads SDL's last error when constructed, so create it straight after the failing call.
 */
using static SDL.SDL3;

namespace Zentoria.Engine.Platform.Windowing;

public sealed class SdlException(string action) : Exception($"{action} failed: {SDL_GetError()}");
