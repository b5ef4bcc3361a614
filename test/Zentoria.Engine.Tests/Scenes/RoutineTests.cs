/*
 * Checks how a component's routines advance: at once up to the first yield, then by frames, by
 * waited seconds and by the end of an inner routine, and that deactivation ends them. Routines are
 * iterators handed to StartRoutine on an Owner in the active scene, and RunFrame moves them on.
 */
using System.Collections;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Scenes;

public class RoutineTests
{
    sealed class Owner : Component;

    [Fact]
    public void ARoutineStepsAtOnceThenByFramesSecondsAndInnerRoutines()
    {
        using var app = new App();
        var owner = new SceneObject("owner").AddComponent<Owner>();
        app.Scenes.Active.Add(owner.Object);
        var log = new List<string>();

        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
            log.Add("inner end");
        }

        IEnumerator Steps()
        {
            log.Add("first");
            yield return null;
            log.Add("second");
            yield return Wait.Seconds(0.05);
            log.Add("later");
            // Inner runs to its first yield inside StartRoutine, so "inner" is logged in the same
            // frame as "later".
            yield return owner.StartRoutine(Inner());
            log.Add("end");
        }

        var routine = owner.StartRoutine(Steps());
        Assert.Equal(["first"], log);
        app.RunFrame(0.02);
        Assert.Equal("second", log[^1]);
        // The wait begins in the first frame. Two more frames bring 0.04 seconds, short of 0.05,
        // and the third brings 0.06.
        app.RunFrame(0.02);
        app.RunFrame(0.02);
        Assert.Equal("second", log[^1]);
        app.RunFrame(0.02);
        Assert.Equal(["later", "inner"], log[^2..]);
        for (var i = 0; i < 3; i++) app.RunFrame(0.02);
        Assert.Equal(["inner end", "end"], log[^2..]);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void RoutinesEndForGoodWithDeactivation()
    {
        using var app = new App();
        var owner = new SceneObject("owner").AddComponent<Owner>();
        app.Scenes.Active.Add(owner.Object);
        var steps = 0;

        IEnumerator Endless()
        {
            while (true)
            {
                steps++;
                yield return null;
            }
        }

        owner.StartRoutine(Endless());
        app.RunFrame(0.02);
        owner.Object.Active = false;
        owner.Object.Active = true;
        app.RunFrame(0.02);
        // One step comes from the start and one from the first frame; turning the object on again
        // does not resume the routine.
        Assert.Equal(2, steps);
    }
}
