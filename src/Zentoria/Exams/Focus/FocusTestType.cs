using Zentoria.Exams.Questions;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Focus;

/// <summary>A kind of test that players put together themselves.</summary>
public sealed class FocusTestType : DataAsset
{
    [Authored] GameText _displayName = new();
    [Authored] int _displayOrder = 0;
    [Authored] TestQuestionType _allowedQuestions = 0;

    public string DisplayName => _displayName.ToString();
    public int DisplayOrder => _displayOrder;
    public TestQuestionType[] AllowedQuestions => [.. Enum.GetValues<TestQuestionType>().Where(x => _allowedQuestions.HasFlag(x))];
}

public sealed class FocusTestTypeArrayDataHolder : StaticDataHolder<FocusTestType[]>;
