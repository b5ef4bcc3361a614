using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>What disappears at the end of the frame.</summary>
sealed class DestructionQueue
{
    readonly List<EngineObject> waiting = [];

    public void Add(EngineObject thing) => waiting.Add(thing);

    public void Run()
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i] is SceneObject sceneObject) sceneObject.DestroyNow();
            else if (waiting[i] is Component component) component.DestroyNow();
        }
        waiting.Clear();
    }
}
