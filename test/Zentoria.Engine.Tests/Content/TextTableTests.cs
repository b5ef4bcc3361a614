using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;

namespace Zentoria.Engine.Tests.Content;

public class TextTableTests
{
    static readonly TextTable Table = TextTable.Parse(
        "Word\tKey\tMeaning\r\n海\tsea\t\r\n\r\n山\thill\tmountain\r\n海\tsea\tagain\r\n川\triver", "words.tsv");

    [Theory]
    [InlineData("hill", "Word", "山")]
    [InlineData("hill", "Meaning", "mountain")]
    [InlineData("sea", "Meaning", "")]
    public void CellsAreFoundByKeyAndTitle(string key, string column, string cell) => Assert.Equal(cell, Table.Cell(key, column));

    [Fact]
    public void RowsStayWholeAndInOrder()
    {
        Assert.Equal(["sea", "hill", "sea", "river"], Table.Keys);
        Assert.Equal("海\tsea\t", Table.Rows[0]);
        Assert.Equal(0, Table.IndexOf("sea"));
        Assert.Equal(-1, Table.IndexOf("SEA"));
    }

    [Theory]
    [InlineData("river", "Meaning", "line 6, row 'river', column 'Meaning'")]
    [InlineData("hill", "Colour", "line 4, row 'hill', column 'Colour'")]
    public void FaultsNameFileRowAndColumn(string key, string column, string place)
    {
        var fault = Assert.Throws<ContentException>(() => Table.Cell(key, column));
        Assert.StartsWith("words.tsv, " + place, fault.Message);
    }

    [Theory]
    [InlineData("0.95", .95f)]
    [InlineData("-12", -12f)]
    [InlineData("0,95", null)]
    [InlineData("1,000", null)]
    [InlineData("", null)]
    public void NumbersHaveAPointAndNothingElse(string written, float? number)
    {
        var table = TextTable.Parse("Key\tSize\nfumi\t" + written, "sizes.tsv");
        if (number is not null) Assert.Equal(number, table.Number(0, "Size"));
        else Assert.StartsWith("sizes.tsv, line 2, row 'fumi', column 'Size': '", Assert.Throws<ContentException>(() => table.Number(0, "Size")).Message);
    }

    [Theory]
    [InlineData("2.5")]
    [InlineData("1,5")]
    [InlineData("two")]
    [InlineData("")]
    public void AWholeNumberIsWhole(string written) => IsNamed(written, static x => x.Whole(0, "Cell"));

    [Theory]
    [InlineData("1,2")]
    [InlineData("1 x 3")]
    public void NumbersInARowHaveSpacesBetween(string written)
    {
        Assert.Equal([1, 20, 3], With("1 20  3").Wholes(0, "Cell"));
        IsNamed(written, static x => x.Wholes(0, "Cell"));
    }

    [Theory]
    [InlineData("add")]
    [InlineData("#12345")]
    [InlineData("#1234")]
    [InlineData("#12345G")]
    [InlineData("#12345678")]
    public void AColourHasSixDigits(string written)
    {
        Assert.Equal(new SKColor(0x12, 0x34, 0x56), With("#123456").Colour(0, "Cell"));
        IsNamed(written, static x => x.Colour(0, "Cell"));
    }

    [Theory]
    [InlineData("munday")]
    [InlineData("1")]
    [InlineData("monday,tuesday")]
    [InlineData("")]
    public void OnlyKnownWordsMeanSomething(string written)
    {
        Assert.Equal(DayOfWeek.Monday, With("monday").Word<DayOfWeek>(0, "Cell"));
        IsNamed(written, static x => x.Word<DayOfWeek>(0, "Cell"));
    }

    [Fact]
    public void WhatIsNeitherYesNorNoIsNamed()
    {
        Assert.Equal([true, false, false], new[] { "yes", "no", "" }.Select(static x => With(x).IsYes(0, "Cell")));
        IsNamed("yess", static x => x.IsYes(0, "Cell"));
    }

    [Fact]
    public void ATabTooManyIsNamed() =>
        Assert.StartsWith("list.tsv, line 2: ", Assert.Throws<ContentException>(static () => With("\t1")).Message);

    [Theory]
    [InlineData("")]
    [InlineData("Word\tMeaning\nsea\t海")]
    public void ATableWithoutKeysIsRefused(string text)
    {
        var fault = Assert.Throws<ContentException>(() => TextTable.Parse(text, "words.tsv"));
        Assert.StartsWith("words.tsv, line 1: no column 'Key'", fault.Message);
    }

    static TextTable With(string cell) => TextTable.Parse("Key\tCell\nsea\t" + cell, "list.tsv");

    static void IsNamed<T>(string written, Func<TextTable, T> read) =>
        Assert.StartsWith("list.tsv, line 2, row 'sea', column 'Cell': '", Assert.Throws<ContentException>(() => read(With(written))).Message);
}
