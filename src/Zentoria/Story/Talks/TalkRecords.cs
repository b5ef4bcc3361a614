namespace Zentoria.Story.Talks;

/// <summary>One block of a talk file, with the keys of its texts.</summary>
public sealed record TalkBlock(string Kind, string Key)
{
    public string[] Options { get; init; } = [];
    public string? Speaker { get; init; }

    /// <summary>What the face of the speaker shows, if anything special.</summary>
    public string? Feeling => Options.SkipWhile(static x => x != "feels").ElementAtOrDefault(1);

    public string? Title { get; init; }
    public string[] Texts { get; init; } = [];
    /// <summary>The talks that follow without an answer. Their texts are among its own, and they are heard with it.</summary>
    public string[] Unfolded { get; init; } = [];

    public string? Hint { get; init; }
    public string? AnswerKind { get; init; }
    public TalkAnswer[] Answers { get; init; } = [];

    /// <summary>What begins where the talk ends, for example <c>lesson p1g1</c>.</summary>
    public string[][] Starts { get; init; } = [];

    public TalkLine[] When { get; init; } = [];

    /// <summary>What a quest asks for, in the order of the story.</summary>
    public TalkObjective[] Objectives { get; init; } = [];

    /// <summary>What happens in a scene.</summary>
    public TalkStep[] Steps { get; init; } = [];

    /// <summary>What is said now: of all lines that are true, the lowest counts.</summary>
    public TalkLine? LineNow => Array.FindLast(When, static x => x.Talk != "" && StoryConditions.Instance.AreTrue(x.All));

    /// <summary>Whether the lines that only limit it are true.</summary>
    public bool IsThere => Array.TrueForAll(When, static x => x.Talk != "" || StoryConditions.Instance.AreTrue(x.All));
}

public sealed record TalkAnswer(string Status, string Text, string? Next, string? Else);

/// <summary>What is said when all its conditions are true. Without a talk it limits when the whole block is there.</summary>
public sealed record TalkLine(string[][] All, string Talk);

public sealed record TalkObjective(string Key, string Text, string? Hint);

/// <summary>Something said, in a box or a bubble, or something done, such as <c>rival walks to stairs</c>.</summary>
public sealed record TalkStep(string? Do, string? Who, string? Text)
{
    public bool Bubble { get; init; }

    /// <summary>The next step does not wait for it.</summary>
    public bool Along { get; init; }

    /// <summary>What is done, word by word; none where something is said.</summary>
    public string[] Deed => Do?.Split(' ') ?? [];
}
