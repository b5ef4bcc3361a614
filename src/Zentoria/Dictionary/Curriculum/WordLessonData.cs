using Zentoria.Dictionary.Words;
using Zentoria.Interface.Models;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Teaches the words of one group of a prefecture. Which these are, the dictionary knows.</summary>
public sealed class WordLessonData : LessonData, IPrefectureAndGroup, IDescription
{
    [Authored] int _group = 0;
    [Authored] bool _hasGrammar = false;
    [Authored] Optional<GameText> _lessonContent = default;
    [Authored] bool _skipWordPages = false;

    public int Group => _group;

    /// <summary>Some of the words are grammar.</summary>
    public bool HasGrammar => _hasGrammar;

    /// <summary>The exercises follow each other without the page of each word.</summary>
    public bool SkipWordPages => _skipWordPages;

    public bool HasExplanation => _lessonContent.Enabled;
    public string Description => _lessonContent.TryGet(out var content) ? content : "";
    public override string Key => GetKey(Prefecture, Group);

    public static string GetKey(int prefecture, int group) => $"p{prefecture}g{group}";

    public GameText? GetExplanation() => _lessonContent.Value;
}
