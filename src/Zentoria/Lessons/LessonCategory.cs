using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Lessons;

/// <summary>What a lesson is about.</summary>
public enum LessonCategory
{
    Vocabulary = 0,
    Grammar = 1,
    Conjugation = 2,
    Other = 3,
}

public static class LessonCategoryExtensions
{
    /// <summary>The categories of a lesson, the main one first.</summary>
    public static List<LessonCategory> GetCategories(this LessonData? lesson) => lesson switch
    {
        WordLessonData { HasGrammar: true } => [LessonCategory.Vocabulary, LessonCategory.Grammar],
        WordLessonData => [LessonCategory.Vocabulary],
        ConjugationLessonData => [LessonCategory.Conjugation],
        SingleTopicLessonData { IsGrammar: true } => [LessonCategory.Other, LessonCategory.Grammar],
        _ => [LessonCategory.Other],
    };
}

/// <summary>What the categories are called, and their colours.</summary>
public sealed class LessonCategoryDataLibrary : DataAsset
{
    [Authored] CategoryData[] _data = [];

    public GameText? GetLabel(LessonCategory category) => Find(category)?.Label;

    public Material? GetColorMaterial(LessonCategory category) => Find(category)?.Color;

    CategoryData? Find(LessonCategory category) => Array.Find(_data, x => x.Category == category);
}

public sealed record CategoryData(LessonCategory Category, GameText Label, Material Color);
