using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Lessons;

/// <summary>Anything that can be the subject of a lesson's pages and exercises.</summary>
public interface ILessonTopic;

/// <summary>One lesson. Its key names it in saves.</summary>
public abstract class LessonData : DataAsset, IPrefecture, IKey
{
    [Authored] int _prefecture = 0;

    public int Prefecture => _prefecture;

    public abstract string Key { get; }
}

/// <summary>Teaches the words of one group of a prefecture.</summary>
public sealed class WordLessonData : LessonData, IPrefectureAndGroup
{
    [Authored] int _group = 0;

    public int Group => _group;

    public override string Key => GetKey(Prefecture, Group);

    public static string GetKey(int prefecture, int group) => $"p{prefecture}g{group}";
}

/// <summary>Explains one topic.</summary>
public class SingleTopicLessonData : LessonData, ILessonTopic
{
    [Authored] string _key = "";

    public override string Key => _key;
}

/// <summary>Drills forms of words and unlocks them.</summary>
public sealed class ConjugationLessonData : SingleTopicLessonData, IPrefectureAndGroup
{
    [Authored] int _group = 0;

    public int Group => _group;
}
