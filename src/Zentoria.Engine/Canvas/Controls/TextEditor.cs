namespace Zentoria.Engine.Canvas.Controls;

/// <summary>A text being typed: its caret, what is selected, and what the keys do to them.</summary>
sealed class TextEditor
{
    int limit;

    public string Text { get; private set; } = "";

    /// <summary>Before which character the next one is typed.</summary>
    public int Caret { get; private set; }

    /// <summary>Where the selection began; the caret is its other end.</summary>
    public int Anchor { get; private set; }

    /// <summary>Most characters, 0 for any number.</summary>
    public int Limit
    {
        get => limit;
        set
        {
            limit = Math.Max(0, value);
            if (limit > 0 && Text.Length > limit) Set(Text);
        }
    }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selection => Text[Start..End];

    /// <summary>A caret at the end stays at the end.</summary>
    public void Set(string text)
    {
        var wasAtEnd = Caret == Text.Length;
        Text = limit > 0 ? text[..Whole(text, limit)] : text;
        MoveTo(wasAtEnd ? Text.Length : Caret, false);
    }

    /// <summary>Puts text in place of the selection, as much as the limit leaves room for.</summary>
    /// <returns>Whether there was room for all of it.</returns>
    public bool Insert(string typed)
    {
        Remove(Start, End);
        var room = limit > 0 ? Whole(typed, limit - Text.Length) : typed.Length;
        Text = Text.Insert(Caret, typed[..room]);
        MoveTo(Caret + room, false);
        return room == typed.Length;
    }

    public void DeleteBack(bool word)
    {
        if (!HasSelection) Anchor = word ? WordBefore(Caret) : Before(Caret);
        Remove(Start, End);
    }

    public void DeleteForward(bool word)
    {
        if (!HasSelection) Anchor = word ? WordAfter(Caret) : After(Caret);
        Remove(Start, End);
    }

    public void MoveTo(int index, bool selects)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!selects) Anchor = Caret;
    }

    /// <summary>Without selecting, a step from a selection goes to its edge.</summary>
    public void StepBack(bool word, bool selects) =>
        MoveTo(HasSelection && !selects ? Start : word ? WordBefore(Caret) : Before(Caret), selects);

    public void StepForward(bool word, bool selects) =>
        MoveTo(HasSelection && !selects ? End : word ? WordAfter(Caret) : After(Caret), selects);

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    void Remove(int start, int end)
    {
        Text = Text.Remove(start, end - start);
        MoveTo(start, false);
    }

    // Rare kanji and emoji take two places and stay together.
    static int Whole(string text, int room) =>
        room >= text.Length ? text.Length : room > 0 && char.IsHighSurrogate(text[room - 1]) ? room - 1 : Math.Max(0, room);

    int Before(int index) => Math.Max(0, index - (index > 1 && char.IsLowSurrogate(Text[index - 1]) ? 2 : 1));

    int After(int index) => Math.Min(Text.Length, index + (index + 1 < Text.Length && char.IsHighSurrogate(Text[index]) ? 2 : 1));

    int WordBefore(int index)
    {
        while (index > 0 && char.IsWhiteSpace(Text[index - 1])) index--;
        while (index > 0 && !char.IsWhiteSpace(Text[index - 1])) index--;
        return index;
    }

    int WordAfter(int index)
    {
        while (index < Text.Length && !char.IsWhiteSpace(Text[index])) index++;
        while (index < Text.Length && char.IsWhiteSpace(Text[index])) index++;
        return index;
    }
}
