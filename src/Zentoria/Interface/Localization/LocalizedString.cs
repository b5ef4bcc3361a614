using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Localization;

/// <summary>A text by its key, always in the present language. Before there is a manager it is its key.</summary>
public sealed class LocalizedString(string key) : IGameText
{
    public string Key => key;

    public IGameText? GetGameText() => LocalizationManager.Instance is { } manager ? manager.GetText(key) : new SimpleText(key);

    public string GetText() => GetGameText()?.GetText() ?? "";

    public override string ToString() => GetText();

    public string Replace(string parameter, string value) => GetText().Replace(parameter, value);

    public string WithParameters(IEnumerable<(string? Old, string? New)> pairs) => ToolsExtensions.WithParameters(this, pairs);

    public bool HasAudio() => GetGameText()?.HasAudio() ?? false;

    public void PlayAudio(AudioSource audioSource) => GetGameText()?.PlayAudio(audioSource);

    public static implicit operator string(LocalizedString text) => text.GetText();
}
