using System.Collections;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

sealed class RoutineRunner
{
    readonly List<Routine> running = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner is not { Object.ActiveInHierarchy: true, IsDestroyed: false })
        {
            Log.Warning($"{owner}: a routine was started on an inactive object and does not run.");
            routine.Stop();
            return routine;
        }
        Advance(routine);
        if (routine.IsRunning) running.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner, owner)) running[i].Stop();
    }

    public void StopAll(SceneObject owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (ReferenceEquals(running[i].Owner.Object, owner)) running[i].Stop();
    }

    public void Run()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++) Advance(running[i]);
        running.RemoveAll(static x => !x.IsRunning);
    }

    static void Advance(Routine routine)
    {
        try
        {
            routine.Advance();
        }
        catch (Exception e)
        {
            routine.Stop();
            Log.Exception(e, routine.Owner);
        }
    }
}
