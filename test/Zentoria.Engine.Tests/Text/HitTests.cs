/*
 * Tests the way from a point to a link or a caret place and back, in coordinates where x grows to
 * the right and y is negative below the top. Size 40 with a LineHeight of 1 gives rows and columns
 * of 40, and the extra unit in the widths 241 and 121 lets six or three characters fit despite
 * rounding.
 */
using System.Numerics;
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class HitTests
{
    [Fact]
    public void ALinkIsHitOnEveryLineItCoversButNotBesideIt()
    {
        using var text = new TextLayout("きょうは<link=w:tenki>いい天気</link>ですね", Sample.Style(40) with { LineHeight = 1 }, 241);
        Assert.Equal(2, text.Lines.Length);
        // Column 5 of the first row is character 5. The second line starts with character 6, so
        // its column 1 is character 7.
        Assert.Equal(("w:tenki", 5), Hit(5.5f, .5f));
        Assert.Equal(("w:tenki", 7), Hit(1.5f, 1.5f));
        Assert.Equal((null, 0), Hit(.5f, .5f));
        Assert.Equal((null, 0), Hit(3.5f, 1.5f));
        Assert.Equal((null, 0), Hit(1.5f, 2.5f));
        var bounds = text.LinkAt(new Vector2(220, -20)).Bounds;
        // The bounds cover only the character that was hit, 200 to 240, not all of the link on
        // that line.
        Assert.Equal((220, -20, 40, 40), (MathF.Round(bounds.Center.X), MathF.Round(bounds.Center.Y), MathF.Round(bounds.Width), MathF.Round(bounds.Height)));

        (string? Id, int Character) Hit(float column, float row) =>
            text.LinkAt(new Vector2(column, -row) * 40) is var hit ? (hit.Link.Id, hit.Character) : default;
    }

    [Fact]
    public void CaretsStandBetweenCharactersAndAreFoundAgain()
    {
        using var text = new TextLayout("ミカ𠮟\nです\n", Sample.Style(40) with { Markup = false, LineHeight = 1 });
        // 3 is left out because 𠮟 takes two UTF-16 units, 2 and 3, and no caret may stand between
        // them.
        int[] places = [0, 1, 2, 4, 5, 6, 7, 8];
        foreach (var place in places) Assert.Equal(place, text.IndexAt(text.CaretAt(place).Center));
        Assert.Equal(0, text.IndexAt(new Vector2(-50, 100)));
        // A point far to the right gives the place before the line break, 4, and not the start of
        // the next line, 5.
        Assert.Equal(4, text.IndexAt(new Vector2(900, -10)));
        Assert.Equal((0, -80), (text.CaretAt(8).Left, text.CaretAt(8).Top));
    }

    [Fact]
    public void ASelectionHasABoxForEachLine()
    {
        using var text = new TextLayout("かきくけこ", Sample.Style(40) with { LineHeight = 1 }, 121);
        List<TextBox> boxes = [];
        text.Select(1, 4, boxes);
        // The end, 4, is not included: characters 1 and 2 close the first line and 3 opens the
        // second.
        Assert.Equal([(40, 120), (0, 40)], boxes.Select(b => ((int)MathF.Round(b.Left), (int)MathF.Round(b.Right))));
    }

    [Fact]
    public void AnEmptyTextHasACaretAndNothingElse()
    {
        using var text = new TextLayout("", Sample.Style(40));
        // LineHeight is left at its default here, which makes the caret 1.4 times the size of 40.
        Assert.Equal(56, text.CaretAt(0).Height, .01f);
        Assert.Equal(0, text.IndexAt(default));
        Assert.Equal(-1, text.NearestCharacter(default, false));
        Assert.True(text.LinkAt(default).Link.IsEmpty);
    }
}
