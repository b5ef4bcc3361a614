using Zentoria.Input;

namespace Zentoria.Interface.Screens;

public sealed record CoupleScreenController(UIScreen Screen, NativeControllers Controller);
