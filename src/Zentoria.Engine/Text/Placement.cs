namespace Zentoria.Engine.Text;

/// <summary>A piece with its measures; what it takes of the line is <see cref="Before"/>, <see cref="Advance"/> and <see cref="After"/>.</summary>
record struct Placement
{
    public Glyph Glyph;
    public float Size;
    public bool IsSlanted;
    public float Rise;
    public float Before;
    public float Advance;
    public float After;
    public bool MayBeginLine;

    /// <summary>Held to the piece before it, whatever happens.</summary>
    public bool IsGlued;

    /// <summary>The number of the reading it belongs to, counted from 1; 0 for none.</summary>
    public int Reading;

    public readonly float Flow => Before + Advance + After;
}

/// <summary>A reading over the pieces from <see cref="FirstBase"/> to the one before <see cref="First"/>.</summary>
/// <param name="Shift">How far it stands from the middle of its kanji, to make room for the readings beside it.</param>
readonly record struct Reading(int FirstBase, int First, int Last, float Width, float Shift = 0);
