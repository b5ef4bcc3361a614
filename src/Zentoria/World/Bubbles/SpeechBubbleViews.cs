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

/// <summary>Moves the bubble of somebody at the edge of the picture far enough to be read, and off the player's face.</summary>
public sealed class SpeechBubbleKeeper : Component
{
    const float tailReach = 2.1f;

    /// <summary>Above the player's feet.</summary>
    static readonly Bounds face = new(new Vector2(-.5f, 1.3f), new Vector2(.5f, 2.4f));

    /// <summary>At the top stand the task and, during a scene, the dark bar. They cover this share of the picture, however near that is.</summary>
    const float coveredAbove = .0735f;

    [Authored] RectTransform _tail = null!;

    Vector2 home;
    float tailHome;
    SceneObject? player;

    protected override void OnStart()
    {
        (home, tailHome) = (Transform.LocalPosition.ToVector2(), _tail.AnchoredPosition.X);
        player = App.Current.Scenes.FindByTag("Player");
    }

    protected override void OnLateFrame()
    {
        if (WorldCamera.Current?.Bounds is not { } seen || Object.Parent is not { } speaker) return;
        var at = speaker.Transform.Position.ToVector2();
        var place = seen.Contains(at) ? Kept(at + home, seen) - at : home;
        Transform.LocalPosition = Transform.LocalPosition with { X = place.X, Y = place.Y };
        _tail.AnchoredPosition = _tail.AnchoredPosition with { X = tailHome + Math.Clamp(home.X - place.X, -tailReach, tailReach) / Transform.LossyScale.X };
    }

    Vector2 Kept(Vector2 place, Bounds seen)
    {
        var half = ((RectTransform)Transform).GetWidthAndHeightInWorldUnits() / 2;
        // For its middle.
        var room = new Bounds(seen.Min + half, seen.Max - half - new Vector2(0, seen.Height * coveredAbove));
        place = new Vector2(Math.Clamp(place.X, room.Min.X, room.Max.X), Math.Min(place.Y, room.Max.Y));
        return player is null || player == Object.Parent ? place : BesideFace(place, half, room);
    }

    /// <summary>Above it, or to its side where there is no room or the bubble would seem to be the player's own.</summary>
    Vector2 BesideFace(Vector2 place, Vector2 half, Bounds room)
    {
        var feet = player!.Transform.Position.ToVector2();
        var (min, max) = (feet + face.Min - half, feet + face.Max + half);
        var isOverFace = place.X > min.X && place.X < max.X && place.Y > min.Y && place.Y < max.Y;
        if (!isOverFace) return place;
        var fitsAbove = max.Y <= room.Max.Y && Math.Abs(place.X - feet.X) > face.Max.X;
        if (fitsAbove) return place with { Y = max.Y };
        var goesLeft = place.X < feet.X ? min.X >= room.Min.X : max.X > room.Max.X;
        return place with { X = goesLeft ? min.X : max.X };
    }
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
