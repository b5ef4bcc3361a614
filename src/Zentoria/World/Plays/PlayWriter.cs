using System.Globalization;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Content.Maps;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Maps;
using Zentoria.World.Sequences;
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

/// <summary>Turns the steps that a talk file has for a scene into actions for the people of a map.</summary>
public sealed class PlayWriter(TalkPlace place, MapScene map, MapPeople people, MapCompanions companions, SceneObject player, SceneObject stage)
{
    const string You = "you";
    const string Follows = "Follows";
    const string StaysBehind = "StaysBehind";

    static readonly Vector2 besidePlayer = new(1.2f, 0);

    readonly HashSet<string> arriving = [];

    public IEnumerable<BaseAction> Write(TalkStep[] steps)
    {
        // Whoever moves without having come before came along with the player.
        foreach (var who in steps.Select(static x => x.Do?.Split(' ')).Where(static x => x is [_, "walks" or "turns" or "appears", ..]).DistinctBy(static x => x![0]))
            if (who is [var name, not "appears", ..] && !IsPlayer(name) && !people.IsHere(name)) yield return Arrive(name, player.Transform.Position.ToVector2() + besidePlayer);
        for (var i = 0; i < steps.Length; i++)
        {
            var step = steps[i];
            if (step.Do is { } deed)
            {
                var action = Act(deed.Split(' '));
                action.RunInParallel = step.Along;
                yield return action;
                continue;
            }
            if (step.Bubble && (arriving.Contains(step.Who!) || people.IsHere(step.Who!)))
            {
                yield return new ShowSpeechBubbleAction(people.Find(step.Who!).Get<BubbleSpeaker>()!, new GameTextBasedBubbleDialogue(place.Text(step.Text!)));
                continue;
            }
            // What somebody says without a pause is one dialogue.
            var said = steps.Skip(i).TakeWhile(x => x.Who == step.Who && x.Bubble == step.Bubble).ToArray();
            i += said.Length - 1;
            yield return new StartNPCDialogueAction(DialogueNodeData.FromGameTexts(Array.ConvertAll(said, x => place.Text(x.Text!))), Speaker(step.Who!));
        }
    }

    BaseAction Act(string[] words)
    {
        switch (words)
        {
            case ["wait", var seconds]: return new WaitAction(double.Parse(seconds, CultureInfo.InvariantCulture));
            case ["sound", var name]: return Sound(name);
            case ["music", "stop"]: return new PlayMusicAction(null);
            case ["music", var name]: return new PlayMusicAction(new AssetReferenceAudio("music/" + name));
            case ["talk", var key]: return Talk(key);
            case ["do", var deed] when deed.EndsWith(Follows): return new CompanyAction(companions, deed[..^Follows.Length], isWith: true);
            case ["do", var deed] when deed.EndsWith(StaysBehind): return new CompanyAction(companions, deed[..^StaysBehind.Length], isWith: false);
            case ["do", var deed]: return new DeedAction(deed);
            case [var who, "walks", "to", var spot]: return new WalkToTransformAction(Actor(who).Get<WalkManager>()!, Mark(spot));
            case [var who, "walks", var x, var y]: return new WalkAction(Actor(who).Get<WalkManager>()!, new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture)));
            case [var who, "turns", var side]: return new SetDirectionAction(Actor(who).Get<DirectionDataContainer>()!, Enum.Parse<Direction2D>(side, ignoreCase: true));
            case [var who, "leaves"]: return new LeaveAction(people, who);
            case [var who, "appears", var spot]: return Arrive(who, Spot(spot));
            default: throw new FormatException($"'{string.Join(' ', words)}' is no step of a scene.");
        }
    }

    AppearAction Arrive(string who, Vector2 at)
    {
        arriving.Add(who);
        return new AppearAction(people, who, at);
    }

    /// <summary>Many sounds of the story have not been made; a scene goes on without them.</summary>
    BaseAction Sound(string name) => ContentLibrary.Current.Find<GameSound>("sounds/" + name) is { } sound ? new PlaySoundAction(stage.Get<AudioSource>()!, sound) : new WaitAction(0);

    BaseAction Talk(string key) =>
        new StartNPCDialogueAction(place.Talk(key) ?? throw new KeyNotFoundException($"'{place.Key}' has no talk '{key}'."), Speaker(place.Block("talk", key)!.Speaker ?? You));

    NPCData Speaker(string who) => who == You ? ContentLibrary.Current.Get<NPCData>("people/player") : people.DataOf(who);

    static bool IsPlayer(string who) => who is You or "player";

    SceneObject Actor(string who) => IsPlayer(who) ? player : people.Find(who);

    SceneObject Mark(string spot)
    {
        var mark = stage.AddChild(spot);
        mark.Transform.Position = new Vector3(Spot(spot), 0);
        return mark;
    }

    Vector2 Spot(string name) => map.SpotCalled(name)?.At ?? throw new KeyNotFoundException($"The map '{map.Name}' has no spot '{name}'.");
}
