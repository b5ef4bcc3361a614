using System.Globalization;
using Xunit;
using Zentoria.Exams.Generation;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Toolkit;

public class TextToolsTests
{
    [Theory]
    [InlineData("de-DE", "1234.5 <size=45%> 1234", true, "1.234,50 <size=45%> 1.234")]
    [InlineData("en-US", "<b>1234.5</b>", false, "<b>1,234.50</b>")]
    [InlineData("en-US", "<size=4500%>", false, "<size=4,500%>")]
    public void NumbersFollowTheCountry(string culture, string text, bool spareTags, string expected)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        Assert.Equal(expected, StringUtils.FormatNumbersToCurrentCulture(text, spareTags));
    }

    [Theory]
    [InlineData("book", "back", 2)]
    [InlineData("abc", "acb", 2)]
    [InlineData("", null, 0)]
    [InlineData("たべる", "たべます", 2)]
    public void DistanceCountsEdits(string a, string? b, int expected) => Assert.Equal(expected, StringUtils.GetStringDifferenceIndex(a, b));

    [Fact]
    public void OrderingsAreDistinctAndMayExcludeTheWordItself()
    {
        Assert.Equal(["aab", "aba", "baa"], StringOperations.GetUniquePermutations("aab", excludeInput: false));
        Assert.Equal(["aba", "baa"], StringOperations.GetUniquePermutations("aab", excludeInput: true));
        Assert.Empty(StringOperations.PermutationsWithout("カー", x => x == 'ー'));
        Assert.Equal(["ab", "ba"], StringOperations.PermutationsWithout("ab", _ => false));
    }

    [Theory]
    [InlineData(45, "45s")]
    [InlineData(3600, "1h 0min 0s")]
    [InlineData(86400 + 303, "1d 0h 5min 3s")]
    public void DurationsLeaveOutWhatIsNothing(int seconds, string expected) =>
        Assert.Equal(expected, TimeSpan.FromSeconds(seconds).ToTimeString(CultureInfo.InvariantCulture));

    [Fact]
    public void DateSequencesEndAtOrAfterTheEnd()
    {
        var days = DateTimeUtils.GenerateDailyDateArray(new DateTime(2024, 1, 1, 12, 0, 0), new DateTime(2024, 1, 3));
        Assert.Equal([new(2024, 1, 1), new(2024, 1, 2), new(2024, 1, 3)], days);
        Assert.Equal(new DateTime(2024, 2, 29), DateTimeUtils.CreateFromSeconds(new DateTime(2024, 2, 29).ToSeconds()));
    }

    [Fact]
    public void CharactersBeyondTheBasicPlaneStayWhole() => Assert.Equal(["𠮟", "る"], StringUtils.SplitUnicodeScalars("𠮟る"));
}
