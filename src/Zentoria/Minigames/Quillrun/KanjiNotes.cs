using Zentoria.Interface.Models;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Minigames.Quillrun;

/// <summary>What a place on the board, or the bin, holds.</summary>
public interface IKanjiNote : IKey
{
    /// <summary>Whether this note may be laid onto the other one.</summary>
    bool IsMatching(IKanjiNote other);
}

public sealed record EmptyNote : IKanjiNote
{
    public string Key => "";

    public bool IsMatching(IKanjiNote other) => true;
}

/// <summary>The bin itself.</summary>
public sealed record Garbage : IKanjiNote
{
    public string Key => KanjiNoteExtensions.IntruderKey;

    public bool IsMatching(IKanjiNote other) => other.IsIntruder();
}

/// <summary>One face of a word: its writing, reading, meaning or picture.</summary>
public abstract record WordNote(string Key) : IKanjiNote
{
    public bool IsMatching(IKanjiNote other) => this.IsIntruder() ? other is Garbage : other.Key == Key;
}

public sealed record ReadingKanjiNote(string Key, string Text) : WordNote(Key), IText, IReading
{
    public string Reading => Text;
    public string SecondaryReading => "";
}

public sealed record MeaningKanjiNote(string Key, string Text, string Reading, string SecondaryReading) : WordNote(Key), IText, IReading;

public sealed record ImageKanjiNote(string Key, Sprite? Image, string Reading, string SecondaryReading) : WordNote(Key), IImage, IReading;

public sealed record WordKanjiNote(string Key, string Text, string Reading, string SecondaryReading) : WordNote(Key), IText, IReading;

/// <summary>A pile: what lay there first, and what was laid onto it and is seen.</summary>
public sealed record StackedKanjiNote(IKanjiNote Lower, IKanjiNote Upper) : IKanjiNote, IText, IImage, IReading
{
    public string Key => Lower.Key;
    public string? Text => (Upper as IText)?.Text;
    public Sprite? Image => (Upper as IImage)?.Image;
    public string Reading => (Lower as IReading ?? Upper as IReading)?.Reading ?? "";
    public string SecondaryReading => (Lower as IReading ?? Upper as IReading)?.SecondaryReading ?? "";

    public bool IsMatching(IKanjiNote other) => Lower.IsMatching(other) || Upper.IsMatching(other);

    public bool Countains(IKanjiNote note) => ReferenceEquals(Lower, note) || ReferenceEquals(Upper, note);
}

public static class KanjiNoteExtensions
{
    public const string IntruderKey = "garbage";

    public static bool IsIntruder(this IKanjiNote note) => note.Key == IntruderKey;

    public static int GetNumberOfNotes(this IKanjiNote note) =>
        note is StackedKanjiNote pile ? pile.Lower.GetNumberOfNotes() + pile.Upper.GetNumberOfNotes() : 1;
}

/// <summary>The notes of the board as it was laid out.</summary>
public sealed class KanjiNotesDataContainer : ReactivePropertyDataContainer<IKanjiNote[]?>;

/// <summary>The note under the pointer.</summary>
public sealed class KanjiNoteReactiveVariable : ReactiveVariable<IKanjiNote?>;

/// <summary>The note that was tapped, and where it lies.</summary>
public sealed class SelectedKanjiNoteVariable : DataAsset
{
    readonly ObservableValue<IKanjiNote?> property = new();

    public ReadOnlyValue<IKanjiNote?> Property => property;
    public IKanjiNote? Value => property.Value;
    public ModelContainer? OriginModel { get; private set; }

    public void SetValue(IKanjiNote? note, ModelContainer? origin)
    {
        OriginModel = origin;
        property.SetValue(note);
    }

    public void Clear() => SetValue(null, null);

    /// <summary>The note, if it still lies where it was tapped.</summary>
    public IKanjiNote? GetValid() => Value is { } note && ReferenceEquals(OriginModel?.GetValue<IKanjiNote>(), note) ? note : null;
}
