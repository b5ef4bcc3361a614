/*
 * Gives gamepads one common set of controls, whatever their make. Accept asks IsUse whether an
 * input came from a player; if so, LastUpdateTime moves on, and by it InputSystem picks the
 * current gamepad. The value is applied either way. The derived types differ only in layout name
 * and in the names shown for the four face buttons.
 */
namespace Zentoria.Engine.Input;

public class Gamepad : InputDevice
{
    /// <summary>
    /// A trigger input counts as use when its old or new value reaches this: going from 0.6 to 0
    /// does, from 0.03 to 0.05 does not.
    /// </summary>
    const float restingTrigger = .125f;

    public Gamepad(string? displayName = null, bool native = true) : this("Gamepad", displayName, native) { }

    private protected Gamepad(string layout, string? displayName, bool native) : base(layout, displayName, native)
    {
        // Sticks pass through a dead zone and have graded sides: 0.725 straight up gives 0.75. The
        // pad's sides are only 0 or 1.
        LeftStick = Add(new DirectionControl("leftStick", this, isStick: true));
        RightStick = Add(new DirectionControl("rightStick", this, isStick: true));
        Dpad = Add(new DirectionControl("dpad", this, isStick: false));
        LeftTrigger = AddButton("leftTrigger");
        RightTrigger = AddButton("rightTrigger");
        ButtonSouth = AddButton("buttonSouth");
        ButtonEast = AddButton("buttonEast");
        ButtonWest = AddButton("buttonWest");
        ButtonNorth = AddButton("buttonNorth");
        LeftShoulder = AddButton("leftShoulder");
        RightShoulder = AddButton("rightShoulder");
        Start = AddButton("start");
        Select = AddButton("select");
        LeftStickPress = AddButton("leftStickPress");
        RightStickPress = AddButton("rightStickPress");
    }

    public DirectionControl LeftStick { get; }
    public DirectionControl RightStick { get; }
    public DirectionControl Dpad { get; }
    public ButtonControl LeftTrigger { get; }
    public ButtonControl RightTrigger { get; }
    public ButtonControl ButtonSouth { get; }
    public ButtonControl ButtonEast { get; }
    public ButtonControl ButtonWest { get; }
    public ButtonControl ButtonNorth { get; }
    public ButtonControl LeftShoulder { get; }
    public ButtonControl RightShoulder { get; }
    public ButtonControl Start { get; }
    public ButtonControl Select { get; }
    public ButtonControl LeftStickPress { get; }
    public ButtonControl RightStickPress { get; }

    /// <summary>
    /// Lets a binding to any Gamepad match the derived layouts too, while one to XboxGamepad
    /// matches that layout alone.
    /// </summary>
    public override bool Is(string layout) => base.Is(layout) || string.Equals(layout, "Gamepad", StringComparison.OrdinalIgnoreCase);

    /// <summary>Sticks and triggers at rest go on reporting small changes.</summary>
    private protected override bool IsUse(in PendingInput input) => input.Control switch
    {
        DirectionControl stick => stick.WouldMove(input.Value),
        ButtonControl button => button.Value >= restingTrigger || input.Value.X >= restingTrigger,
        _ => true,
    };

    /// <summary>
    /// Changes only what players read; Name and PathInDevice stay, so a binding to buttonSouth
    /// works on every make.
    /// </summary>
    private protected void NameButtons(string south, string east, string west, string north)
    {
        ButtonSouth.DisplayName = south;
        ButtonEast.DisplayName = east;
        ButtonWest.DisplayName = west;
        ButtonNorth.DisplayName = north;
    }

    ButtonControl AddButton(string name) => Add(new ButtonControl(name, this));
}

public sealed class XboxGamepad : Gamepad
{
    /// <summary>
    /// The order is south, east, west, north, so X is west and Y north.
    /// </summary>
    public XboxGamepad(string? displayName = null, bool native = true) : base("XboxGamepad", displayName, native) => NameButtons("A", "B", "X", "Y");
}

public sealed class PlayStationGamepad : Gamepad
{
    public PlayStationGamepad(string? displayName = null, bool native = true) : base("PlayStationGamepad", displayName, native) =>
        NameButtons("Cross", "Circle", "Square", "Triangle");
}
