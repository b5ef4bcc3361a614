using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Interface.Animators;
using Zentoria.Story.Postcard;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Plays;

/// <summary>What a small scene has beside its people: the dark, a picture held up, and things that come and go with it.</summary>
public sealed class PlayStage : Component
{
    const float popDuration = .25f;
    const float widest = 1720;
    const float border = 48;
    const float tallest = 620;
    /// <summary>How many times as wide as high a picture is that wants the whole width.</summary>
    const float wide = 2.5f;
    const float armsLength = 1.2f;
    const float leftPart = .36f;

    const string playerTag = "Player";

    [Authored] FadeAnimator _dark = null!;
    [Authored] FadeAnimator _held = null!;
    [Authored] Image _picture = null!;
    [Authored] Text _writing = null!;
    [Authored] SceneObject _frame = null!;
    [Authored] Sprite _bicycle = null!;

    readonly Dictionary<string, SceneObject> things = [];
    readonly HashSet<SceneObject> taken = [];
    readonly List<Action> endings = [];
    bool isDark;
    bool isHolding;
    float? usualHeight;
    bool hasOpenedCard;

    /// <summary>The player left the scene before its end; it counts as not yet played.</summary>
    public bool IsGivenUp { get; set; }

    public bool IsDark => isDark;

    /// <summary>Nothing is to be seen any more.</summary>
    public bool IsPitchDark => _dark.Get<CanvasGroup>() is { Alpha: > .95f };

    public float DarkDuration => _dark.ShowDuration;

    public void Darken(bool dark)
    {
        if (dark == isDark) return;
        isDark = dark;
        Fade(_dark, dark);
    }

    /// <summary>For a scene that begins in the dark when somebody arrives: they have not seen the place yet.</summary>
    public void DarkenAtOnce()
    {
        isDark = true;
        _dark.Animate(overrideDuration: 0);
    }

    /// <summary>Shows a picture held up; without one, puts it away.</summary>
    /// <param name="writing">What is written on it.</param>
    public void Hold(Sprite? picture, string writing = "")
    {
        if (picture is not null)
        {
            Frame(picture);
            _writing.Value = writing;
        }
        if (picture is not null == isHolding) return;
        isHolding = !isHolding;
        Fade(_held, isHolding);
    }

    /// <summary>Upper left, or upper right where the player stands at the left edge: what the picture is about stands beside them.</summary>
    void PutAside(RectTransform frame)
    {
        // A scene that ends with its place may outlive them.
        if (App.Current.Scenes.FindByTag(playerTag) is not { } player) return;
        var side = WorldCamera.Current?.WorldToViewport(player.Transform.Position.ToVector2()).X < leftPart ? 1 : 0;
        frame.AnchorMin = frame.AnchorMax = frame.Pivot = new Vector2(side, 1);
        frame.AnchoredPosition = frame.AnchoredPosition with { X = MathF.Abs(frame.AnchoredPosition.X) * (1 - 2 * side) };
    }

    /// <summary>A view is shown as wide as it is.</summary>
    void Frame(Sprite picture)
    {
        var size = ArtLibrary.Instance.Picture(picture.Path).Size;
        var frame = (RectTransform)_frame.Transform;
        var height = usualHeight ??= frame.SizeDelta.Y;
        var shape = size.Width / size.Height;
        if (shape > wide) height = Math.Clamp((widest - border) / shape + border, height, tallest);
        if (!isHolding) PutAside(frame);
        frame.SizeDelta = new Vector2(MathF.Min(widest, (height - border) * shape + border), height);
        _picture.Sprite = picture;
    }

    /// <summary>A place for the camera to look at.</summary>
    public SceneObject Sight(Vector2 at)
    {
        var sight = Object.AddChild("Sight");
        sight.Transform.Position = new Vector3(at, 0);
        return sight;
    }

    public void AtTheEnd(Action ending) => endings.Add(ending);

    public PostcardView OpenCard()
    {
        hasOpenedCard = true;
        return PostcardView.Open();
    }

    /// <param name="holder">Has it in their hands, in front of everything, and carries it along.</param>
    public void Put(string drawing, Vector2 at, SceneObject? holder)
    {
        if (!things.TryGetValue(drawing, out var thing))
        {
            things[drawing] = thing = Object.AddChild(drawing);
            thing.AddComponent<SpriteRenderer>().Sprite = new Sprite("world/props/" + drawing);
        }
        taken.Remove(thing);
        thing.SetParent(holder ?? Object);
        thing.Transform.Position = new Vector3(at, 0);
        var aside = holder is null ? 0 : at.X - holder.Transform.Position.X;
        var isAtHand = MathF.Abs(aside) < armsLength;
        if (holder is not null && isAtHand) (thing.Get<InHands>() ?? thing.AddComponent<InHands>()).Aside = aside;
        thing.Get<SpriteRenderer>()!.SortingLayer = isAtHand ? WorldLayer.Standing : WorldLayer.Over;
        Grow(thing, 0, holder is null ? 1 : InHands.Size);
    }

    /// <summary>It then goes where the rider goes, and stands nowhere else. It is drawn facing right.</summary>
    public void MountBicycle(SceneObject rider, bool isGoingLeft)
    {
        if (!things.TryGetValue(_bicycle.Name, out var thing))
        {
            things[_bicycle.Name] = thing = rider.AddChild(_bicycle.Name);
            // The feet are on the pedals.
            thing.Transform.LocalPosition = new Vector3(0, -.42f, 0);
            thing.AddComponent<SpriteRenderer>().Sprite = _bicycle;
            TakeFromMap(_bicycle.Name);
        }
        thing.Get<SpriteRenderer>()!.FlipX = isGoingLeft;
    }

    public Tween Move(string drawing, Vector2 by, float seconds)
    {
        var place = Thing(drawing).Transform;
        return TweenRunner.Current.To(place, static x => x.Position, static (x, p) => x.Position = p, place.Position + new Vector3(by, 0), seconds)
            .WithEase(Ease.InOutSine);
    }

    /// <summary>What has not come with the scene is one of the map's own things, and is back at its end.</summary>
    public void Take(string drawing)
    {
        if (!things.TryGetValue(drawing, out var thing))
        {
            TakeFromMap(drawing);
            return;
        }
        taken.Add(thing);
        Grow(thing, thing.Transform.LocalScale.X, 0);
    }

    void TakeFromMap(string drawing)
    {
        if (GetInParents<TileMap>() is not { } map) return;
        map.Take("props/" + drawing);
        AtTheEnd(map.PutBack);
    }

    /// <summary>Clears away what is left. A scene that ends in the dark lets its end be seen first.</summary>
    /// <param name="secondsInTheDark">Until something else hides the place.</param>
    public void Close(float secondsInTheDark = 0)
    {
        foreach (var thing in things.Values)
        {
            var isHeldByOthers = thing.Parent is { } holder && holder != Object && holder.Tag != playerTag;
            if (isHeldByOthers && !isDark && !taken.Contains(thing))
            {
                thing.AddComponent<CarriedOn>();
                continue;
            }
            thing.Active = false;
            thing.SetParent(Object);
        }
        foreach (var ending in Enumerable.Reverse(endings)) ending();
        Hold(null);
        // What the end of the scene changes, it changes in the dark.
        if (secondsInTheDark > 0) Later.Seconds(secondsInTheDark, () => Darken(false));
        else Later.Frames(1, () => Darken(false));
        if (hasOpenedCard) PostcardView.Close();
        Later.Seconds(secondsInTheDark + _dark.HideDuration, Object.Destroy);
    }

    static void Fade(FadeAnimator animator, bool show)
    {
        animator.Kill();
        if (show) animator.Animate();
        else animator.ReverseAnimate();
    }

    static void Grow(SceneObject thing, float from, float to)
    {
        thing.Transform.LocalScale = new Vector3(from);
        TweenRunner.Current.To(thing.Transform, static x => x.LocalScale, static (x, s) => x.LocalScale = s, new Vector3(to), popDuration)
            .WithEase(Ease.OutCubic);
    }

    SceneObject Thing(string drawing) => things.TryGetValue(drawing, out var thing) ? thing
        : throw new KeyNotFoundException($"The scene {Object.Name} moves '{drawing}', which has not appeared.");
}
