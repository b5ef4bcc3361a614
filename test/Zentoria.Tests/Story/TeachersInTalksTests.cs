using Xunit;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Story;

/// <summary>Whoever still has something to teach offers it, whatever the player wears or has won.</summary>
public sealed class TeachersInTalksTests
{
    [Fact]
    public void NobodyForgetsALessonOverClothesOrAScore()
    {
        using var game = new TestGame("takamatsu");
        var faults = new List<string>();
        var teachers = 0;
        foreach (var place in Asset<TalkBook>("talks").Places)
        {
            foreach (var person in place.Blocks.Where(static x => x is { Kind: "person", Options: not ["at", "gift"] }))
            {
                foreach (var lesson in person.When.SelectMany(x => Lessons(place, x)).Distinct())
                {
                    if (!Offers(isNoticed: false)) continue;
                    teachers++;
                    if (!Offers(isNoticed: true)) faults.Add($"{person.Key} in {place.Key} no longer offers {lesson}.");

                    bool Offers(bool isNoticed) =>
                        Array.FindLast(person.When, x => x.Talk != "" && Array.TrueForAll(x.All, y => IsTrueWithout(lesson, y, isNoticed))) is { } line
                        && Lessons(place, line).Contains(lesson);
                }
            }
        }
        Assert.True(teachers > 20, $"{teachers}");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static IEnumerable<string> Lessons(TalkPlace place, TalkLine line) =>
        place.Block("talk", line.Talk) is { } talk ? place.EndsBehind(talk).Where(static x => x is ["lesson", _]).Select(static x => x[1]) : [];

    /// <summary>When all is done but this lesson.</summary>
    static bool IsTrueWithout(string lesson, string[] condition, bool isNoticed) => condition[0] switch
    {
        "start" => true,
        "wears" or "score" => isNoticed,
        "until" => condition[1] == lesson,
        "done" or "lesson" or "heard" or "won" or "secret" or "owns" => condition[1] != lesson,
        _ => false,
    };
}
