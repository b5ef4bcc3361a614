using Zentoria.Engine.Canvas.Looks;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Review;

/// <summary>Something that stands for one learning status.</summary>
public interface ILearningStatus
{
    LearningStatus LearningStatus { get; }
}

public sealed record LearningStatusData(LearningStatus Status, GameText Label, Material? Material, Sprite? Icon);

/// <summary>What each status is called and how it looks.</summary>
public sealed class LearningStatusDataLibrary : DataAsset
{
    [Authored] LearningStatusData[] _data = [];

    public LearningStatusData? GetData(LearningStatus status) => Array.Find(_data, x => x.Status == status);

    public GameText? GetLabel(LearningStatus status) => GetData(status)?.Label;

    public Sprite? GetIcon(LearningStatus status) => GetData(status)?.Icon;

    public Material? GetMaterial(LearningStatus status) => GetData(status)?.Material;
}

public sealed class LearningStatusLabelText : BasicText
{
    [Authored] LearningStatusDataLibrary _data = null!;

    protected override void OnEnabled() => SetText(GetInParents<ILearningStatus>() is { } status ? _data.GetLabel(status.LearningStatus)?.ToString() : "");
}
