using Zentoria.Engine.Audio;

namespace Zentoria.Toolkit.Texts;

public interface IKey
{
    string Key { get; }
}

public interface IHasText
{
    string GetText();
}

public interface IPlayableAudio
{
    bool HasAudio();

    void PlayAudio(AudioSource audioSource);
}

/// <summary>A text the player sees, with its key and, maybe, a spoken version.</summary>
public interface IGameText : IHasText, IKey, IPlayableAudio;

public interface ITextFormatter
{
    string Format(string originalString);
}

/// <summary>A text that is its own key.</summary>
public sealed class SimpleText(string text) : IGameText
{
    public string Key => text;

    public string GetText() => text;

    public bool HasAudio() => false;

    public void PlayAudio(AudioSource audioSource) { }
}
