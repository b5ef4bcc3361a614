using Zentoria.Interface.Models;
using Zentoria.Interface.Navigation;

namespace Zentoria.Game.Map;

public sealed record LocationOnMapViewModel(Action? ClickAction, string? Text, Vector4 RaycastPadding) : IClickAction, IText, IRaycastPadding;

public sealed record LocationOnMapLockedViewModel(Sprite? Image, Action? ClickAction) : IDisplayLock, IImage, IClickAction
{
    public bool DisplayLock => true;
}

public sealed record PrefectureMapListElementViewModel(string? Text, Action? ClickAction, bool DisplayBackground, bool DisplayIndicator,
    bool UINavigationTargetEnable)
    : IText, IClickAction, IDisplayBackground, IDisplayIndicator, IUINavigationTargetEnable;
