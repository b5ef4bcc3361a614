namespace Zentoria.Interface.Typewriter;

/// <summary>Gives texts to the text component beside it.</summary>
public interface ITextApplier
{
    /// <summary>The last text as it was given, with all its markup.</summary>
    ReadOnlyValue<string?> TextProperty { get; }
}
