using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Lessons.Running;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Interface;

/// <summary>Whatever the pointer has passed looks as it did before.</summary>
public sealed class PointerTraceTests : IDisposable
{
    static readonly Vector2 aside = new(2, 2);

    readonly TestGame game = new("tottoriCafe");
    readonly List<string> traces = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePointerLeavesNothingBehind()
    {
        TutorialOptions.Instance.Enable.Value = false;
        Asset<ConsoleCommand>("console/unlockMost").Process([]);
        // What was found and won is shown first.
        for (var i = 0; i < 30; i++) Close();
        foreach (var screen in AnyScreen.Names)
        {
            Asset<UIScreen>("screens/" + screen).Open();
            game.Seconds(1.5);
            PassOverAll(screen);
            Close();
        }
        LessonManager.Instance!.StartLesson(Asset<LessonData>("lessons/p1g1"), allowSkip: true);
        game.Seconds(4);
        PassOverAll("lesson");
        Close();
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        game.Until(() => game.FindOrNone("Start") is not null);
        game.Seconds(2);
        PassOverAll("battle");
        Assert.True(traces.Count == 0, string.Join("\n", traces));
    }

    void PassOverAll(string where)
    {
        game.Devices.MoveTo(aside);
        game.Seconds(.5);
        // Some things move by themselves.
        var before = Look();
        foreach (var wait in new[] { .7, .33 })
        {
            game.Seconds(wait);
            before.IntersectWith(Look());
        }
        foreach (var control in game.App.Scenes.FindComponents<Selectable>().Where(static x => x.IsActiveAndEnabled).ToArray())
        {
            game.Devices.MoveTo(((RectTransform)control.Transform).WorldCenter);
            game.Seconds(.15);
            game.Devices.MoveTo(aside);
            game.Seconds(.35);
            var changed = before.Except(Look()).ToArray();
            before.ExceptWith(changed);
            if (changed.Length > 0) traces.Add($"{where}, {control.Object.Name}: {changed[0]}");
        }
    }

    HashSet<string> Look() =>
    [
        .. game.App.Scenes.FindComponents<Graphic>().Where(static x => x.IsActiveAndEnabled)
            .Select(static x => $"{PathOf(x.Object)} {x.Color} {x.Rect.LossyScale.X:0.00} {(x as Text)?.Value}"),
    ];

    void Close()
    {
        game.Seconds(.5);
        Asset<UIScreenStack>("screens/stack").CloseAll();
        game.Seconds(.5);
    }

    static string PathOf(SceneObject one) => one.Parent is { } above ? $"{PathOf(above)}/{one.Name}{one.SiblingIndex}" : one.Name;
}
