using Zentoria.Engine.Canvas.Looks;

namespace Zentoria.Story.Quests;

public sealed class ObjectiveAndMaterial
{
    [Authored] public Material Material = null!;
    [Authored] public QuestObjective Objective = null!;
}
