namespace Zentoria.Engine.Physics;

sealed class Contact
{
    public PhysicsShape A = null!, B = null!;
    public bool IsTrigger, HasEnded, WasToldToA, WasToldToB;
    public int Index;
    public long LastCheck;
}

/// <summary>Knows which shapes touch, and tells the listener when that begins, lasts and ends.</summary>
sealed class ContactTable(Grid grid)
{
    // Solid shapes that rest against each other stand a rounding error apart.
    const float solidMargin = .01f;

    readonly List<Contact> contacts = [];
    readonly List<Contact> began = [];
    readonly List<Contact> lasting = [];
    readonly List<Contact> ended = [];
    readonly Stack<Contact> spare = [];
    readonly List<PhysicsShape> near = [];
    List<PhysicsShape> waiting = [];
    List<PhysicsShape> checking = [];
    long check;

    public IContactListener? Listener { get; set; }

    public static bool AreTouching(PhysicsShape a, PhysicsShape b)
    {
        if (!a.IsActive || !b.IsActive) return false;
        var depth = Geometry.Depth(a, b, out _);
        return a.IsTrigger || b.IsTrigger ? depth > 0 : depth >= -solidMargin;
    }

    /// <summary>Has the shape looked at in the next check.</summary>
    public void Wait(PhysicsShape shape)
    {
        if (shape.IsWaitingForCheck) return;
        shape.IsWaitingForCheck = true;
        waiting.Add(shape);
    }

    public void EndAll(PhysicsShape shape)
    {
        while (shape.Contacts.Count > 0) End(shape.Contacts[0]);
    }

    /// <summary>Ends the contacts of a shape that no longer touch.</summary>
    public void EndBroken(PhysicsShape shape)
    {
        check++;
        CheckKnown(shape);
    }

    void CheckKnown(PhysicsShape shape)
    {
        for (var i = 0; i < shape.Contacts.Count;)
        {
            var contact = shape.Contacts[i];
            if (contact.LastCheck != check && !AreTouching(contact.A, contact.B))
            {
                End(contact);
                continue;
            }
            contact.LastCheck = check;
            i++;
        }
    }

    public void Check()
    {
        foreach (var contact in ended)
        {
            // Else a whole place would live on behind it.
            contact.A = contact.B = null!;
            spare.Push(contact);
        }
        ended.Clear();

        (checking, waiting) = (waiting, checking);
        check++;
        foreach (var shape in checking) (shape.IsWaitingForCheck, shape.LastCheck) = (false, check);
        for (var i = 0; i < checking.Count; i++) CheckKnown(checking[i]);

        lasting.Clear();
        lasting.AddRange(contacts);
        began.Clear();
        foreach (var shape in checking) FindNew(shape);
        foreach (var shape in checking) shape.WasChecked = true;
        checking.Clear();

        foreach (var contact in began) TellBegin(contact);
        foreach (var contact in lasting) TellLasting(contact);
    }

    void FindNew(PhysicsShape shape)
    {
        if (!shape.IsActive) return;
        near.Clear();
        grid.Find(shape.Bounds.Grown(solidMargin), near);
        foreach (var other in near)
        {
            // Of two that are both looked at, one side is enough.
            if (other.LastCheck == check && other.Number <= shape.Number || !MayMeet(shape, other)) continue;
            if (AreTouching(shape, other) && !IsKnown(shape, other)) Begin(shape, other);
        }
    }

    static bool MayMeet(PhysicsShape a, PhysicsShape b)
    {
        if (a == b || a.Group is { } group && group == b.Group) return false;
        return a.IsTrigger || b.IsTrigger
            ? (a.IsMobile || b.IsMobile) && a.Meets.Contains(b.Layer) && b.Meets.Contains(a.Layer)
            : a.Body != null || b.Body != null;
    }

    static bool IsKnown(PhysicsShape a, PhysicsShape b)
    {
        if (a.Contacts.Count > b.Contacts.Count) (a, b) = (b, a);
        foreach (var contact in a.Contacts)
            if (contact.A == b || contact.B == b) return true;
        return false;
    }

    void Begin(PhysicsShape a, PhysicsShape b)
    {
        var contact = spare.TryPop(out var used) ? used : new Contact();
        (contact.A, contact.B, contact.IsTrigger) = (a, b, a.IsTrigger || b.IsTrigger);
        (contact.HasEnded, contact.WasToldToA, contact.WasToldToB) = (false, false, false);
        contact.Index = contacts.Count;
        contacts.Add(contact);
        a.Contacts.Add(contact);
        b.Contacts.Add(contact);
        began.Add(contact);
    }

    void End(Contact contact)
    {
        var last = contacts[^1];
        contacts[contact.Index] = last;
        last.Index = contact.Index;
        contacts.RemoveAt(contacts.Count - 1);
        contact.A.Contacts.Remove(contact);
        contact.B.Contacts.Remove(contact);
        contact.HasEnded = true;
        ended.Add(contact);

        if (!contact.IsTrigger) return;
        if (contact.WasToldToA) Listener?.OnTriggerExit(contact.A, contact.B);
        if (contact.WasToldToB) Listener?.OnTriggerExit(contact.B, contact.A);
    }

    // An earlier listener may have ended the contact meanwhile; who never heard of its begin hears of no end.
    void TellBegin(Contact contact)
    {
        if (contact.HasEnded || Listener == null) return;
        contact.WasToldToA = true;
        TellBegin(contact, contact.A, contact.B);
        if (contact.HasEnded) return;
        contact.WasToldToB = true;
        TellBegin(contact, contact.B, contact.A);
    }

    void TellBegin(Contact contact, PhysicsShape own, PhysicsShape other)
    {
        if (contact.IsTrigger) Listener!.OnTriggerEnter(own, other);
        else Listener!.OnCollisionEnter(own, other, Geometry.MeetingPoint(own, other));
    }

    void TellLasting(Contact contact)
    {
        if (!contact.IsTrigger || Listener == null) return;
        if (!contact.HasEnded) Listener.OnTriggerStay(contact.A, contact.B);
        if (!contact.HasEnded) Listener.OnTriggerStay(contact.B, contact.A);
    }
}
