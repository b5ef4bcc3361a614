using Zentoria.Interface.Models;
using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Is played in a scene of its own.</summary>
public sealed class SceneRelatedLessonData : LessonData, IDescription
{
    [Authored] string _key = "";
    [Authored] SceneReferenceHolder _scene = null!;
    [Authored] GameText _description = new();

    public override string Key => _key;
    public string ScenePath => _scene.Path;
    public string Description => _description;
}
