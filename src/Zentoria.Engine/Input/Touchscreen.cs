/*
 * Keeps track of the fingers on a touchscreen. Accept assigns each new finger a contact from a
 * fixed pool and passes later news of it to the same contact; BeginFrame ages the phases and lets
 * go of contacts that ended in the frame before. PrimaryTouch is a contact of its own outside the
 * pool, which mirrors one finger.
 */
using System.Numerics;

namespace Zentoria.Engine.Input;

public enum TouchPhase { None, Began, Moved, Stationary, Ended, Canceled }

/// <summary>One finger on the screen, from its touch to the end of the frame in which it leaves.</summary>
public sealed class TouchContact
{
    internal TouchContact(string name, Touchscreen screen)
    {
        Press = new ButtonControl($"{name}/press", screen);
        Position = new Vector2Control($"{name}/position", screen);
    }

    public long FingerId { get; private set; }
    public TouchPhase Phase { get; private set; }
    public ButtonControl Press { get; }
    public Vector2Control Position { get; }
    public Vector2 StartPosition { get; private set; }

    /// <summary>
    /// Began and Moved last one frame and then turn Stationary; Ended and Canceled turn to None, by
    /// which Touchscreen knows the contact is free.
    /// </summary>
    internal void BeginFrame()
    {
        Phase = Phase switch
        {
            TouchPhase.Ended or TouchPhase.Canceled => TouchPhase.None,
            TouchPhase.Began or TouchPhase.Moved => TouchPhase.Stationary,
            _ => Phase,
        };
    }

    internal void Apply(long finger, TouchPhase phase, Vector2 position)
    {
        if (phase == TouchPhase.Began) StartPosition = position;
        // A touch that began in this frame stays "began" even when the finger already moves.
        if (phase != TouchPhase.Moved || Phase != TouchPhase.Began) Phase = phase;
        FingerId = finger;
        Position.Apply(position);
        // Follows the incoming phase and not the kept one.
        Press.Apply(new Vector2(phase is TouchPhase.Ended or TouchPhase.Canceled ? 0 : 1, 0));
    }
}

public sealed class Touchscreen : InputDevice
{
    /// <summary>
    /// A further finger finds no free contact, and its input is dropped until it lands anew.
    /// </summary>
    const int mostFingers = 10;

    readonly TouchContact[] contacts = new TouchContact[mostFingers];
    readonly List<TouchContact> touches = new(mostFingers);

    public Touchscreen(string? displayName = null, bool native = true) : base("Touchscreen", displayName, native)
    {
        PrimaryTouch = AddContact("primaryTouch");
        for (var i = 0; i < mostFingers; i++) contacts[i] = AddContact($"touch{i}");
    }

    /// <summary>The finger that came first, for as long as it stays.</summary>
    public TouchContact PrimaryTouch { get; }

    /// <summary>The fingers of this frame, including those that just left, in the order they came.</summary>
    public IReadOnlyList<TouchContact> Touches => touches;

    internal override void BeginFrame()
    {
        PrimaryTouch.BeginFrame();
        foreach (var touch in touches) touch.BeginFrame();
        // Runs after the phases have aged, so a finger that left stays listed for the rest of its
        // frame.
        touches.RemoveAll(static touch => touch.Phase == TouchPhase.None);
    }

    internal override void Accept(in PendingInput input)
    {
        Touch();
        if (input.Phase == TouchPhase.None) return;
        // Finds only fingers that are down. One that lifts and lands again within a frame
        // therefore gets a second contact, and movement of an unknown finger is ignored.
        var touch = Find(input.Finger);
        if (input.Phase == TouchPhase.Began && touch == null)
        {
            touch = contacts.FirstOrDefault(contact => !touches.Contains(contact));
            if (touch != null) touches.Add(touch);
        }
        if (touch == null) return;

        touch.Apply(input.Finger, input.Phase, input.Value);
        // While the primary finger is down, only its own input counts. Otherwise a finger becomes
        // primary only if it lands alone: with 1 and 2 down and 1 lifted, neither 2 nor a newly
        // landed 3 takes over.
        var isPrimary = PrimaryTouch.Press.IsPressed ? PrimaryTouch.FingerId == input.Finger : input.Phase == TouchPhase.Began && touches.Count(IsDown) == 1;
        if (isPrimary) PrimaryTouch.Apply(input.Finger, input.Phase, input.Value);
    }

    /// <summary>
    /// Cancels fingers where they last were; they leave the list in the next BeginFrame.
    /// </summary>
    internal override void Release()
    {
        foreach (var touch in touches.Where(IsDown)) touch.Apply(touch.FingerId, TouchPhase.Canceled, touch.Position.Value);
        if (PrimaryTouch.Press.IsPressed) PrimaryTouch.Apply(PrimaryTouch.FingerId, TouchPhase.Canceled, PrimaryTouch.Position.Value);
    }

    TouchContact? Find(long finger)
    {
        foreach (var touch in touches)
            if (touch.FingerId == finger && IsDown(touch)) return touch;
        return null;
    }

    static bool IsDown(TouchContact touch) => touch.Press.IsPressed;

    TouchContact AddContact(string name)
    {
        var contact = new TouchContact(name, this);
        Add(contact.Press);
        Add(contact.Position);
        return contact;
    }
}
