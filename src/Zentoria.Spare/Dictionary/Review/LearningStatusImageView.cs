using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Review;

public sealed class LearningStatusImageView : BasicImage
{
    [Authored] LearningStatusDataLibrary _library = null!;

    protected override void OnEnabled()
    {
        var look = GetInParents<ILearningStatus>() is { } status ? _library.GetData(status.LearningStatus) : null;
        SetSprite(look?.Icon);
        SetMaterial(look?.Material);
        SetEnable(look?.Icon is not null);
    }
}
