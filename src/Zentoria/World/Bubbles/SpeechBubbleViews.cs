using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;

namespace Zentoria.World.Bubbles;

public sealed class SpeechBubbleTextView : WidgetWithContent
{
    [Authored] TextTyper _text = null!;

    protected override void OnStart()
    {
        // A tap on a word holds the bubble, one on the speaker behind the line is for hearing it.
        _text.Text.IsLinkIdle = static x => !x.StartsWith(AudioInTextPlayer.AudioTag + ":", StringComparison.Ordinal);
        GetInParents<BubbleDialogueDataContainer>()!.Property.Subscribe(dialogue =>
        {
            Show(dialogue is IHasText);
            if (dialogue is IHasText text) _text.Type(text.GetText());
        }).AddTo(this);
    }
}

/// <summary>Moves a bubble into the picture, and off the faces of the player and of all who wait for them.</summary>
[Requires(typeof(BubbleDialogueDataContainer))]
public sealed class SpeechBubbleKeeper : Component
{
    const float tailReach = 2.1f;

    /// <summary>In the picture, without its margins.</summary>
    const float tailLength = 32;

    /// <summary>Farther away nobody sees whose it is.</summary>
    const float farthestAside = 3.7f;

    /// <summary>Above somebody's feet.</summary>
    static readonly Bounds face = new(new Vector2(-.5f, 1.3f), new Vector2(.5f, 2.4f));

    /// <summary>At the top stand the task and, during a scene, the dark bar. They cover this share of the picture, however near that is.</summary>
    const float coveredAbove = .0735f;

    /// <summary>Tiles in a second: it glides to the other side when the player passes behind the speaker.</summary>
    const float pace = 28;

    [Authored] RectTransform _tail = null!;

    readonly List<SceneObject> others = [];
    Vector2 home, half;
    float tailHome;
    bool isNew;

    protected override void OnStart()
    {
        (home, tailHome) = (Transform.LocalPosition.ToVector2(), _tail.AnchoredPosition.X);
        half = ((RectTransform)Transform).GetWidthAndHeightInWorldUnits() / 2;
        Get<BubbleDialogueDataContainer>()!.Property.Subscribe(_ => LookRound()).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current?.Bounds is not { } seen || Object.Parent is not { } speaker) return;
        var at = speaker.Transform.Position.ToVector2();
        var place = Glide(seen.Contains(at) ? Kept(at + home, seen) - at : home);
        Transform.LocalPosition = Transform.LocalPosition with { X = place.X, Y = place.Y };
        PointToSpeaker((home - place) / Transform.LossyScale.X);
    }

    /// <summary>From as near as the round corners let it.</summary>
    void PointToSpeaker(Vector2 moved)
    {
        var reach = tailReach / Transform.LossyScale.X;
        var root = Math.Clamp(moved.X, -reach, reach);
        var way = new Vector2(moved.X - root, Math.Min(0, moved.Y) - tailLength);
        _tail.AnchoredPosition = _tail.AnchoredPosition with { X = tailHome + root };
        _tail.LocalRotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        _tail.LocalScale = _tail.LocalScale with { X = way.Length() / tailLength };
    }

    Vector2 Glide(Vector2 place)
    {
        var from = Transform.LocalPosition.ToVector2();
        var (way, step) = (Vector2.Distance(from, place), pace * App.Current.Time.DeltaTime);
        if (isNew || way <= step) step = way;
        isNew = false;
        return way > 0 ? Vector2.Lerp(from, place, step / way) : place;
    }

    /// <summary>Once for each line: who waits hardly changes while it is read. Whoever hides shows no face.</summary>
    void LookRound()
    {
        isNew = true;
        others.Clear();
        others.AddRange(App.Current.Scenes.FindComponents<NPCInteractable>()
            .Where(static x => x.IsWaiting && x.Get<PersonRenderer>() is { Enabled: true }).Select(static x => x.Object));
        if (App.Current.Scenes.FindByTag("Player") is { } player) others.Add(player);
        others.Remove(Object.Parent!);
    }

    Vector2 Kept(Vector2 place, Bounds seen)
    {
        // For its middle.
        var room = new Bounds(seen.Min + half, seen.Max - half - new Vector2(0, seen.Height * coveredAbove));
        return BesideFaces(Vector2.Clamp(place, room.Min, room.Max), room, speaker: place.X);
    }

    /// <summary>As little aside as may be: above somebody's head it would seem to be their own. Only between two of them it rises.</summary>
    Vector2 BesideFaces(Vector2 place, Bounds room, float speaker)
    {
        var (nearest, aside, above) = (place.X, farthestAside, place.Y);
        Try(place.X);
        foreach (var other in others)
        {
            var covering = Covering(other);
            Try(covering.Min.X);
            Try(covering.Max.X);
            if (IsInside(place, covering)) above = Math.Max(above, covering.Max.Y);
        }
        return aside < farthestAside ? place with { X = nearest } : place with { Y = Math.Min(above, room.Max.Y) };

        void Try(float x)
        {
            if (Math.Abs(x - speaker) < aside && x >= room.Min.X && x <= room.Max.X && IsFree(place with { X = x }))
                (nearest, aside) = (x, Math.Abs(x - speaker));
        }
    }

    bool IsFree(Vector2 place)
    {
        foreach (var other in others)
            if (IsInside(place, Covering(other))) return false;
        return true;
    }

    /// <summary>With its middle in there the bubble lies over their face.</summary>
    Bounds Covering(SceneObject other)
    {
        var feet = other.Transform.Position.ToVector2();
        return new Bounds(feet + face.Min - half, feet + face.Max + half);
    }

    /// <summary>Its edge is outside.</summary>
    static bool IsInside(Vector2 place, Bounds area) => place.X > area.Min.X && place.X < area.Max.X && place.Y > area.Min.Y && place.Y < area.Max.Y;
}

public sealed class SpeechBubblePauseToggleButton : BasicButton
{
    protected override void ClickAction() => GetInParents<SpeechBubbleDisplayer>()!.TogglePause();
}

/// <summary>Marks a bubble that the player holds.</summary>
[Requires(typeof(Image))]
public sealed class SpeechBubblePausedMaterialSwitcher : Component
{
    [Authored] Material? _pauseMaterial = null;

    Image image = null!;
    Material? defaultMaterial;

    protected override void OnCreated()
    {
        image = Get<Image>()!;
        defaultMaterial = image.Material;
    }

    protected override void OnEnabled() => GetInParents<SpeechBubbleDisplayer>()!.IsPausedProperty
        .Subscribe(isPaused => image.Material = isPaused ? _pauseMaterial : defaultMaterial).AddToEnabled(this);
}
