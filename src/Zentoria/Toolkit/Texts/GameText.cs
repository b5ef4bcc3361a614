using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Texts;

/// <summary>
/// A key into a text dictionary with parameters and formatters. It is resolved each time it is read, so it follows the
/// language. Written as text in content it is a key of the dictionary "texts"; a text behind "=" stands for itself.
/// </summary>
public class GameText : IGameText
{
    const string standardDictionary = "texts";

    [Authored] string _key = "";
    [Authored] GameTextDictionaryVariable? _dictionary;
    [Authored] bool _onlyAudioText = false;
    [Authored] TextFormatter?[] _formatters = [];
    [Authored] Parameter[] _parameters = [];

    public GameText() { }

    public GameText(string key, GameTextDictionaryVariable? dictionary, params TextFormatter?[] formatters) =>
        (_key, _dictionary, _formatters) = (key, dictionary, formatters);

    public string Key => _key;

    /// <summary>Whether the key is looked up, rather than standing for itself.</summary>
    public bool IsInTable => _dictionary is not null;

    public bool OnlyAudioText => _onlyAudioText;

    /// <summary>Observable, so that views redraw after the dictionary was rebuilt.</summary>
    public ReadOnlyValue<bool> IsDictionaryDirty => _dictionary == null ? new ObservableValue<bool>() : _dictionary.IsDirtyProperty;

    public static GameText FromText(string text) => new(text, null);

    public static GameText Parse(string text) => text is ['=', ..]
        ? FromText(text[1..])
        : new GameText(text, ContentLibrary.Current.Find<GameTextDictionaryVariable>(standardDictionary));

    public static IGameText? GetGameText(string key, GameTextDictionaryVariable? dictionary) =>
        dictionary == null ? new SimpleText(key) : dictionary.GetText(key);

    public IGameText? GetIGameText() => GetGameText(_key, _dictionary);

    public string GetText() => GetIGameText()?.GetText() ?? "";

    public bool HasAudio() => GetIGameText()?.HasAudio() ?? false;

    public void PlayAudio(AudioSource audioSource) => GetIGameText()?.PlayAudio(audioSource);

    /// <summary>The text as the player sees it: with parameters and formatters.</summary>
    public override string ToString()
    {
        var text = GetIGameText() is { } found
            ? _parameters.Length == 0 ? found.GetText() : found.WithParameters(_parameters.Select(static x => x.ToPair()))
            : "";
        foreach (var formatter in _formatters)
            if (formatter != null) text = formatter.ProcessString(text);
        return text;
    }

    public static implicit operator string(GameText text) => text.ToString();

    /// <summary>What stands in for a placeholder of the text.</summary>
    public sealed class Parameter
    {
        [Authored] string _key = "";
        [Authored] GameTextDictionaryVariable? _dictionary = null;
        [Authored] string _replacementKey = "";
        [Authored] TextFormatter?[] _formatters = [];

        internal (string? Old, string? New) ToPair()
        {
            var replacement = GetGameText(_replacementKey, _dictionary)?.GetText();
            foreach (var formatter in _formatters)
                if (formatter != null) replacement = formatter.ProcessString(replacement ?? "");
            return (_key, replacement);
        }
    }
}

public static class ToolsExtensions
{
    public static string Replace(this IGameText gameText, string parameter, string value) => gameText.GetText().Replace(parameter, value);

    public static string WithParameters(this IGameText gameText, IEnumerable<(string? Old, string? New)> pairs) =>
        StringExtensions.Replace(gameText.GetText(), pairs) ?? "";
}
