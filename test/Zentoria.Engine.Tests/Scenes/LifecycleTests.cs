/*
 * Pins down the order in which components are created, enabled, started, run, disabled and
 * destroyed, and what happens when one of them changes the tree or throws during such a call.
 * Recorder writes its callbacks with its label into a list that several recorders can share, so
 * one list shows the order across objects. Its two hooks let a test act in the middle of creation
 * or disabling. Objects are built outside the scene, wake when Scenes.Active.Add takes them in,
 * and are then driven by RunFrame.
 */
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Scenes;

public class LifecycleTests
{
    sealed class Recorder : Component
    {
        public List<string> Calls = [];
        public string Label = "";
        public Action<Recorder>? WhenCreated;
        public Action? WhenDisabled;

        /// <summary>
        /// The call is written down before the hook runs, so it stays in the list even if the hook
        /// throws or destroys the object.
        /// </summary>
        protected override void OnCreated() { Calls.Add($"{Label} created"); WhenCreated?.Invoke(this); }
        protected override void OnEnabled() => Calls.Add($"{Label} enabled");
        protected override void OnStart() => Calls.Add($"{Label} started");
        protected override void OnFrame() => Calls.Add($"{Label} frame");
        protected override void OnDisabled() { Calls.Add($"{Label} disabled"); WhenDisabled?.Invoke(); }
        protected override void OnDestroyed() => Calls.Add($"{Label} destroyed");
    }

    static Recorder Add(SceneObject to, string label, List<string> calls) =>
        to.AddComponent(new Recorder { Label = label, Calls = calls });

    [Fact]
    public void ATreeWakesParentsFirstAndStartsInItsFirstFrame()
    {
        using var app = new App();
        var calls = new List<string>();
        var parent = new SceneObject("parent");
        var child = parent.AddChild("child");
        // The child's component is added before the parent's, so the expected order can come only
        // from the tree.
        Add(child, "child", calls);
        var first = Add(parent, "parent", calls);
        Assert.Empty(calls);

        app.Scenes.Active.Add(parent);
        Assert.Equal(["parent created", "child created", "parent enabled", "child enabled"], calls);

        calls.Clear();
        app.RunFrame(0.01);
        Assert.Equal(["parent started", "child started", "parent frame", "child frame"], calls);

        calls.Clear();
        parent.Active = false;
        app.RunFrame(0.01);
        Assert.Equal(["parent disabled", "child disabled"], calls);

        calls.Clear();
        parent.Active = true;
        // This turns off one component and not its object, so the child goes on getting frames.
        // Neither recorder is started a second time after being enabled again.
        first.Enabled = false;
        app.RunFrame(0.01);
        Assert.Equal(["parent enabled", "child enabled", "parent disabled", "child frame"], calls);

        calls.Clear();
        // Destroy takes effect during the next frame, after the child has had its OnFrame. The
        // parent's recorder is already disabled, so it gets destroyed without another disabled
        // call.
        parent.Destroy();
        Assert.True(parent != null);
        app.RunFrame(0.01);
        // The variable still holds its reference; the comparison itself reports a destroyed object
        // as null, and a destroyed component likewise.
        Assert.True(parent == null);
        Assert.True(first == null);
        Assert.Equal(["child frame", "child disabled", "parent destroyed", "child destroyed"], calls);
    }

    [Fact]
    public void AnObjectThatHidesOrDestroysItselfWhileCreatedNeverStarts()
    {
        using var app = new App();
        var calls = new List<string>();
        // The hidden object gets nothing after its creation. The destroyed one also hears its
        // destruction, but no disabled call, since it was not enabled yet.
        foreach (var end in new Action<Recorder>[] { x => x.Object.Active = false, x => x.Object.DestroyNow() })
        {
            var made = new SceneObject("made");
            made.AddComponent(new Recorder { Label = "a", Calls = calls, WhenCreated = end });
            app.Scenes.Active.Add(made);
        }
        app.RunFrame(0.01);
        Assert.Equal(["a created", "a created", "a destroyed"], calls);
    }

    [Fact]
    public void AChildHiddenWhileItsParentFallsAsleepWakesAgain()
    {
        using var app = new App();
        var calls = new List<string>();
        var parent = new SceneObject("parent");
        var child = parent.AddChild("child");
        Add(child, "child", calls);
        // The hook turns the child off while the parent is going to sleep. Waking the parent then
        // leaves the child asleep, and child.Active = true must wake it exactly once.
        Add(parent, "parent", calls).WhenDisabled = () => child.Active = false;
        app.Scenes.Active.Add(parent);
        parent.Active = false;
        calls.Clear();
        parent.Active = true;
        child.Active = true;
        Assert.Equal(["parent enabled", "child enabled"], calls);
    }

    /// <summary>It would be called in every frame from then on, and keep all that ended.</summary>
    [Fact]
    public void NothingWakesOnWhatHasEnded()
    {
        using var app = new App();
        var calls = new List<string>();
        var place = new SceneObject("place");
        var person = place.AddChild("person");
        // Destroying place disposes what is tied to play, and that adds a new child with a
        // recorder to a tree that is already ending. Play writes to a list of its own, so any
        // entry in calls would come from the late recorder.
        Disposable.Create(() => Add(person.AddChild("late"), "late", calls)).AddTo(Add(place.AddChild("play"), "play", []));
        app.Scenes.Active.Add(place);
        app.RunFrame(0.01);
        place.DestroyNow();
        app.RunFrame(0.01);
        Assert.Empty(calls);
    }

    [Fact]
    public void AComponentThatThrowsStopsNobodyElse()
    {
        using var app = new App();
        var calls = new List<string>();
        var made = new SceneObject("made");
        // The exception leaves OnCreated of the first component; the second one on the same object
        // must still get as far as its frame.
        made.AddComponent(new Recorder { Label = "bad", Calls = calls, WhenCreated = _ => throw new InvalidOperationException("on purpose") });
        Add(made, "good", calls);
        app.Scenes.Active.Add(made);
        app.RunFrame(0.01);
        Assert.Contains("good frame", calls);
    }
}
