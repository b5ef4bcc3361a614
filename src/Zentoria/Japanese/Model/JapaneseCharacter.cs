namespace Zentoria.Japanese.Model;

/// <summary>A kana, a kana with a small one behind it, or a kanji. Characters are equal when their texts are.</summary>
public abstract class JapaneseCharacter(string value)
{
    public string Value { get; } = value;

    public bool IsEmpty() => string.IsNullOrEmpty(Value);

    public override bool Equals(object? obj) => obj is JapaneseCharacter other && ToString() == other.ToString();

    public override int GetHashCode() => ToString().GetHashCode();

    public override string ToString() => Value;

    public static implicit operator string(JapaneseCharacter character) => character.ToString();
}

public sealed class Kanji(string value) : JapaneseCharacter(value)
{
    public Kanji(char value) : this(value.ToString()) { }
}
