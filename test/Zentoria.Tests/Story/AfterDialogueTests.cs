using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Scenes;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Story;

/// <summary>What scenes do when certain dialogues have ended.</summary>
public sealed class AfterDialogueTests : IDisposable
{
    readonly QuestFixture game = new();
    readonly ReactiveDialogueNodeDataHolder ended = new();
    readonly Dictionary<char, DialogueNodeData> nodes =
        "ABCXY".ToDictionary(static x => x, static x => DialogueNodeData.FromGameTexts(GameText.FromText($"{x}")));
    readonly Bell bell = new();

    public void Dispose() => game.Dispose();

    /// <summary>A, B and C are awaited in this order; X breaks it and Y is none of them.</summary>
    [Theory]
    [InlineData("ABC", 1, "++")]
    [InlineData("AYBYC", 1, "++")]
    [InlineData("AXBC", 0, "+---")]
    [InlineData("AAABC", 1, "+-++")]
    [InlineData("CABC", 1, "-++")]
    [InlineData("ABCABC", 2, "++++")]
    public void SeveralAreAwaitedInTheirOrder(string dialogues, int rings, string expected)
    {
        var sequence = new TriggerAfterDialogueSequence().With("lastDialogueNode", ended).With("dialoguesToTriggerInOrder", Nodes("ABC"))
            .With("dialoguesBreakingTheSequence", Nodes("X"));
        var told = "";
        sequence.OnSequenceIncremented.Subscribe(_ => told += "+");
        sequence.OnSequenceBroken.Subscribe(_ => told += "-");
        game.Enter(bell, sequence);
        End(dialogues);
        Assert.Equal((rings, expected), (bell.Rings, told));
    }

    /// <summary>Those that ended before the scene was entered do not count.</summary>
    [Theory]
    [InlineData("A", "", 0, 0)]
    [InlineData("A", "BA", 1, 2)]
    [InlineData("", "YBX", 0, 1)]
    public void OneOrAnyOfSeveralIsAwaited(string before, string then, int afterOne, int afterAny)
    {
        var any = new Bell();
        End(before);
        game.Enter(bell, new TriggerAfterDialogue().With("lastDialogueNode", ended).With("trigger", nodes['A']).With("delaySec", .5f));
        game.Enter(any, new TriggerAfterDialogues().With("lastDialogueNode", ended).With("triggers", Nodes("AB")));
        End(then);
        Assert.Equal((0, afterAny), (bell.Rings, any.Rings));
        game.Seconds(.6);
        Assert.Equal(afterOne, bell.Rings);
    }

    [Fact]
    public void ThingsComeWithADialogueAndSomeChangeNothing()
    {
        var (shown, spawned) = (new SceneObject("Shown"), new SceneObject("Spawned") { Active = false });
        game.Enter(
            new ObjectEnablerAccordingToDialogue().With("content", shown).With("lastDialogueNode", ended).With("enableOnDialogue", nodes['A'])
                .With("ignoreDialogues", Nodes("Y")),
            new ObjectSpawnerAfterDialogue().With("lastDialogue", ended).With("trigger", nodes['B']).With("sceneObject", spawned));
        var seen = "";
        foreach (var dialogue in "YAYBX")
        {
            ended.SetValue(nodes[dialogue]);
            seen += (shown.Active, spawned.Active) switch { (true, false) => "s", (false, true) => "S", (false, false) => "-", _ => "!" };
        }
        Assert.Equal("-ssSS", seen);
    }

    [Fact]
    public void WhoeverStandsNearestIsSpokenOf()
    {
        DialogueBasedOnPosition At(float x, char node) => new() { Position = New(x).Transform, Dialogue = nodes[node] };
        var selector = New(0).AddComponent(new DialogueBasedOnPositionSelector());
        Assert.Null(selector.GetDialogue());
        selector.With("dialoguesBasedOnPosition", new[] { At(4, 'A'), At(-2, 'B'), At(2, 'C') });
        Assert.Same(nodes['B'], selector.GetDialogue());
    }

    static SceneObject New(float x)
    {
        var made = new SceneObject($"At {x}");
        made.Transform.Position = new Vector3(x, 0, 0);
        return made;
    }

    DialogueNodeData[] Nodes(string names) => [.. names.Select(x => nodes[x])];

    /// <summary>While one is shown there is none that ended.</summary>
    void End(string dialogues)
    {
        foreach (var dialogue in dialogues)
        {
            ended.SetValue(null);
            ended.SetValue(nodes[dialogue]);
        }
    }
}
