using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Walking;

namespace Zentoria.World.Bubbles;

/// <summary>A passer-by to whom the player turns says a word; who has none of their own says good day, once the player knows that.</summary>
[Requires(typeof(BubbleSpeaker))]
public sealed class Greeter : Component
{
    const float reach = 1.8f;
    const float noon = 10;

    /// <summary>Animals have none: they say only what is their own.</summary>
    [Authored] GameTextDictionaryVariable? _texts = null;
    [Authored] string _morning = "";
    [Authored] string _day = "";
    [Authored] string _evening = "";
    [Authored] string[] _when = ["start"];

    public bool IsAsleep { get; set; }

    /// <summary>Not somebody one can talk to, nor anybody asleep.</summary>
    public bool IsPasserBy => !IsAsleep && Get<NPCInteractable>() is null;

    public static Greeter? Near(Vector2 place) =>
        App.Current.Scenes.FindComponents<Greeter>().Where(x => x.IsPasserBy && DistanceTo(x, place) < reach).MinBy(x => DistanceTo(x, place));

    /// <summary>Face to face, and standing still for it.</summary>
    public void GreetBack(Vector2 somebody)
    {
        Get<WalkManager>()?.Stop();
        Get<DirectionDataContainer>()?.TurnTo(somebody);
        Greet();
    }

    public void Greet()
    {
        var speaker = Get<BubbleSpeaker>()!;
        if (!speaker.HasNoEffect()) speaker.Answer();
        else if (_texts is not null && StoryConditions.Instance.IsTrue(_when))
            speaker.Answer(new GameTextBasedBubbleDialogue(new GameText(GreetingNow(), _texts)));
    }

    string GreetingNow()
    {
        var map = GetInParents<TileMap>()!;
        var hour = map.Hour ?? map.Scene.Hours.FirstOrDefault(x => map.IsNow(x.Limits))?.Hour ?? noon;
        return MapHour.IsDark(hour) ? _evening : hour < noon ? _morning : _day;
    }

    static float DistanceTo(Greeter one, Vector2 place) => one.Transform.Position.ToVector2().DistanceTo(place);
}
