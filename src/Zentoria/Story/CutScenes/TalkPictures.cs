using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;

namespace Zentoria.Story.CutScenes;

/// <summary>Shows the cut scene that a talk names at its end: <c>picture landing1</c>.</summary>
[Requires(typeof(SceneTeleporter))]
public sealed class TalkPictures : Component
{
    [Authored] GameSceneList _scenes = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("picture", key =>
    {
        var picture = _scenes.GetScene(key) as CutSceneData
            ?? throw new ArgumentException($"A talk shows the picture {key}, which {_scenes.Name} does not list.");
        var teleporter = Get<SceneTeleporter>()!;
        teleporter.OverrideScene(picture, picture.SpawnPointValue);
        teleporter.LoadScene();
    });
}
