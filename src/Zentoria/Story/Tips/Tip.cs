using SkiaSharp;
using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Tips;

/// <summary>A short text to read while something loads.</summary>
/// <param name="Prefecture">Where the player must have come to, as for <paramref name="Group"/> of its words.</param>
/// <param name="OnlyInPrefecture">Only told on the spot.</param>
public sealed record Tip(string Key, string Text, int Prefecture, int Group, bool OnlyInPrefecture, Sprite? Image, SKColor ImageColor) : IGameText
{
    public override string ToString() => Text;

    public string GetText() => Text;

    public bool HasAudio() => false;

    public void PlayAudio(AudioSource audioSource) { }
}
