using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Testing;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;
using Zentoria.World.Plays;

namespace Zentoria.Album;

/// <summary>A traveller who talks to everybody, and takes a picture of whatever is said for the first time.</summary>
sealed class Photographer(TestGame game, Sheets sheets) : Traveller(game, Way.Keyboard)
{
    const double secondsUntilWritten = 7;
    const int mostTalksEach = 4;

    /// <summary>Puts whoever talks to him on a camel. The story leads to him anyway.</summary>
    const string camelDriver = "rakuta";

    readonly HashSet<string> taken = [];

    /// <summary>What the story asks for just now.</summary>
    public string Task { get; set; } = "";

    /// <summary>Whoever still has something new to say.</summary>
    public void MeetEverybody()
    {
        Attend();
        var map = game.App.Scenes.Active.Path;
        foreach (var who in game.App.Scenes.FindComponents<NPCDataContainer>().Select(static x => x.Object.Name).Where(static x => x != camelDriver)
            .Distinct().ToArray())
            for (var talks = 0; talks < mostTalksEach && game.App.Scenes.Active.Path == map && IsHere(who); talks++)
            {
                var before = taken.Count;
                if (!CanTurnTo(who) || taken.Count == before) break;
            }
    }

    protected override void Answer()
    {
        if (game.IsShown && Stack.GetLast()?.Name is "dialogue" or "message") Look();
        base.Answer();
    }

    void Look()
    {
        if (NPCDialogueManager.Instance is not { IsDialogueRunning: true, CurrentNPC: { } speaker } manager
            || manager.Get<GameTextDataContainer>()!.Value is not { } text || !taken.Add(speaker.Key + text.Key)) return;
        Note($"reads {text.Key}");
        game.Seconds(secondsUntilWritten);
        game.IsDrawn = true;
        game.Frames(2);
        game.IsDrawn = false;
        var map = game.App.Scenes.Active.Path;
        var place = Asset<TalkBook>("talks").PlaceOfScene(map);
        var scene = ActionSequenceEvents.Instance.CurrentActionSequences.FirstOrDefault(static x => x.Get<PlayStage>() is not null)?.Object.Name;
        var node = Asset<ReactiveDialogueNodeDataHolder>("dialogues/current").Value;
        sheets.Add(place?.Key ?? map, game.Screen.Snapshot(),
            $"{map}  {scene ?? (node is null ? null : place?.BlockOf(node)?.Key)}  [{speaker.Key}]  (task {Task})");
    }

    bool IsHere(string who) => game.App.Scenes.FindComponents<IInteractable>().Exists(x => x.Transform.Object.Name == who);

    /// <summary>Not everybody can be reached at any time, such as whoever stands on another shore.</summary>
    bool CanTurnTo(string who)
    {
        try
        {
            TurnTo(who);
            return true;
        }
        catch (Exception error) when (error is InvalidOperationException or TimeoutException)
        {
            Console.WriteLine($"  {who}: {error.Message.Split('\n')[0]}");
            return false;
        }
    }
}
