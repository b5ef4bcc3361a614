using SkiaSharp;
using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Interface.Models;

// What a model can offer to the views beneath its container. A model implements those of the views it wants.

public interface IText { string? Text { get; } }

public interface ITitle { string? Title { get; } }

public interface IName { string? Name { get; } }

public interface IDescription { string? Description { get; } }

public interface IHint { string? Hint { get; } }

public interface IEmail { string? Email { get; } }

public interface IImage { Sprite? Image { get; } }

/// <summary>From 0 for invisible to 1.</summary>
public interface IOpacity { float Opacity { get; } }

public interface IDateText { string? DateText { get; } }

public interface IDurationText { string? DurationText { get; } }

public interface IRank { int Rank { get; } }

public interface IRankText { string? RankText { get; } }

public interface IScore { int Score { get; } }

public interface IScoreText { string? ScoreText { get; } }

public interface ITextColor { SKColor TextColor { get; } }

public interface IUnderlineColor { SKColor UnderlineColor { get; } }

public interface IBackgroundMaterial { Material? BackgroundMaterial { get; } }

public interface IDisplayBackground { bool DisplayBackground { get; } }

public interface IDisplayDeleteButton { bool DisplayDeleteButton { get; } }

public interface IDisplayIndicator { bool DisplayIndicator { get; } }

public interface IDisplaySecondaryIndicator { bool DisplaySecondaryIndicator { get; } }

public interface IDisplayLock { bool DisplayLock { get; } }

public interface IIsInteractable { bool IsInteractable { get; } }

/// <summary>How far the area that can be pressed lies within the left, lower, right and upper edge; negative numbers enlarge it.</summary>
public interface IRaycastPadding { Vector4 RaycastPadding { get; } }

public interface IClickAction { Action? ClickAction { get; } }
