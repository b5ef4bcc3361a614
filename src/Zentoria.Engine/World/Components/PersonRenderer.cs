using System.Numerics;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.People;

namespace Zentoria.Engine.World.Components;

/// <summary>Shows a whole person with the feet on the place of its object, in one piece however much is worn.</summary>
public sealed class PersonRenderer : WorldRenderer
{
    [Authored] string _person = "";
    [Authored] MapFacing _facing = MapFacing.Down;
    [Authored] bool _hasShadow = true;
    [Authored] bool _isHero = false;

    const float sameSeat = .05f;

    PersonItem? item;
    float nearer;
    MapPosture posture;
    Vector2 seat;
    PersonLook? look;
    PersonExpression expression;
    PersonExpression? spoken;

    /// <summary>Starts as the look of the authored person of the cast.</summary>
    public PersonLook? Look
    {
        get => look ??= WorldSystem.Instance.People.Look(_person);
        set
        {
            look = value;
            ShowLook();
        }
    }

    public PersonExpression Expression
    {
        get => expression;
        set
        {
            expression = value;
            ShowLook();
        }
    }

    /// <summary>The face for as long as somebody speaks, whatever they feel otherwise.</summary>
    public PersonExpression? SpokenExpression
    {
        get => spoken;
        set
        {
            if (spoken == value) return;
            spoken = value;
            ShowLook();
        }
    }

    public MapFacing Facing { get => _facing; set => _facing = value; }

    /// <summary>1 stands, 2 and 3 have a foot in front; see <see cref="PersonItem.StepAt"/>.</summary>
    public int Step { get; set; } = 1;

    public bool HasShadow
    {
        get => _hasShadow;
        set
        {
            _hasShadow = value;
            if (item is not null) item.Shadow = value;
        }
    }

    /// <summary>Drawn as if standing so much lower, for who sits on a seat.</summary>
    public float Nearer { get => posture == Posture ? nearer : 0; set => nearer = value; }

    public float Opacity { get; set; } = 1;

    /// <summary>Whoever goes somewhere else gets up by themselves.</summary>
    public MapPosture Posture
    {
        get => posture != MapPosture.Stands && Vector2.Distance(seat, Place) < sameSeat ? posture : MapPosture.Stands;
        set => (posture, seat) = (value, Place);
    }

    /// <summary>Has something in both hands, which is drawn by itself.</summary>
    public bool Holds { get; set; }

    /// <summary>An arched bridge carries whoever crosses it; what hangs above them goes up with them.</summary>
    public float Lift => item?.Lift ?? 0;

    /// <summary>Not aboard of anything, which may pass below a bridge.</summary>
    internal bool IsOnFoot => Get<Body>() is not { IsSimulated: false };

    internal override WorldItem CreateItem()
    {
        if (Look is null)
            Log.Warning($"{Object.HierarchyName}: nobody is called '{_person}'. Name somebody of cast.tsv or set the look.");
        item = new PersonItem(WorldSystem.Instance.Sprites, Look is { } own ? Shown(own) : new PersonLook([])) { Shadow = _hasShadow, Follow = this };
        return item;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_isHero) WorldSystem.Instance.View.Hero = item;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (WorldSystem.Instance.View.Hero == item) WorldSystem.Instance.View.Hero = null;
    }

    void ShowLook()
    {
        if (item is not null && Look is { } own) item.Look = Shown(own);
    }

    PersonLook Shown(PersonLook own)
    {
        var look = own.Feeling(spoken ?? expression);
        return WorldSystem.Instance.IsShoeless ? WorldSystem.Instance.People.InSocks(look) : look;
    }
}
