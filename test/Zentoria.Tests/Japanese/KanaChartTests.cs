using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Drawing;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Charts;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Japanese;

public sealed class KanaChartTests : IDisposable
{
    readonly JapaneseGame game = new();
    readonly SceneObject screen;
    readonly KanaReactiveVariable chosen;

    public KanaChartTests()
    {
        screen = game.Show("views/kana");
        chosen = game.Content.Get<KanaReactiveVariable>("calligraphy/chosen");
        game.Content.Get<UIScreen>("screens/kana").Open();
        game.Seconds(.4);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AChosenKanaIsShownInDetail()
    {
        Fetched.File(Fetched.Strokes);
        game.Click(CellOf("き"));
        game.Seconds(.1);
        Assert.Equal("き", chosen.Value!.Value);
        Assert.Equal(("ki", "Strokes: 4"), (TextOf("Info/Romaji"), TextOf("Info/Count")));
        Assert.False(Find("Parts/Equal").Active);

        chosen.SetValue(new Kana("が"));
        game.Seconds(.1);
        Assert.Equal("か + ゛ = が", Composition());
        chosen.SetValue(new Kana("ぱ"));
        Assert.Equal("は + ゜ = ぱ", Composition());
        chosen.SetValue(new Kana("きょ"));
        game.Seconds(1);
        game.Save("kana-chart");
        Assert.Equal("き + ょ = きょ", Composition());
    }

    [Fact]
    public void BothScriptsHaveTheirChart()
    {
        game.Click(Find("Scripts/Katakana"));
        game.Seconds(.1);
        Assert.NotNull(CellOf("ア"));
        Assert.Empty(Cells("あ"));
        Assert.All(Cells(""), static x => Assert.False(x.Get<Button>()!.IsInteractable()));
    }

    [Fact]
    public void KanaThePlayerHasNotMetAreFaint()
    {
        var row = CellOf("か").GetInParents<KanaChartRowDataSetter>()!;
        row.SetData(["か", "き", "く", "け", "こ"], new HashSet<string> { "か" });
        Assert.Equal(1, LabelOf("か").Alpha);
        Assert.Equal(.2f, LabelOf("き").Alpha, .01f);
    }

    [Theory]
    [InlineData("kana", "kana")]
    [InlineData("dartfold-kana", "dartfoldKana")]
    public void RomajiCanBeDoneWithout(string view, string name)
    {
        GameOptions.Instance.HideRomajiIndicationsForKana.Value = true;
        var chart = name == "kana" ? screen : game.Show("views/" + view);
        game.Content.Get<UIScreen>("screens/" + name).Open();
        game.Seconds(.4);
        Assert.Contains(chart.GetAllInChildren<KanaTextView>(), static x => x.Object.ActiveInHierarchy);
        Assert.DoesNotContain(chart.GetAllInChildren<KanaRomanjiView>(), static x => x.Object.ActiveInHierarchy);
    }

    [Fact]
    public void AWordIsPractisedCharacterByCharacter()
    {
        var popup = game.Show("views/calligraphy");
        game.Content.Get<CalligraphyCharactersReactiveVariable>("calligraphy/characters").SetValue(CalligraphyCharactersWithIndex.FromWord("食べ物"));
        game.Content.Get<UIScreen>("screens/calligraphy").Open();
        game.Seconds(1);
        game.Save("calligraphy");

        var paper = JapaneseGame.CenterOf(JapaneseGame.Find(popup, "Lines"));
        game.Press(paper - new Vector2(150, 80));
        game.MoveTo(paper + new Vector2(0, 60));
        game.MoveTo(paper + new Vector2(150, -40));
        game.Release();
        game.Save("calligraphy-written");
        Assert.Equal(3, Assert.Single(popup.GetAllInChildren<UILineRenderer>()).Points.Distinct().Count());

        var shown = popup.GetInChildren<JapaneseCharacterDataContainer>()!;
        Assert.Equal("食", shown.Value!.Value);
        var previous = popup.GetAllInChildren<WordCalligraphyNavigationButton>().Single(static x => x.Object.Name == "Previous").Object;
        Assert.Equal("物", previous.GetInChildren<Text>()!.Value);
        game.Click(previous);
        Assert.Equal("物", shown.Value!.Value);
        Assert.Empty(popup.GetAllInChildren<UILineRenderer>());

        game.Content.Get<CalligraphyCharactersReactiveVariable>("calligraphy/characters").SetValue(CalligraphyCharactersWithIndex.FromKanji("山"));
        game.Frames(2);
        Assert.False(previous.ActiveInHierarchy);
    }

    [Fact]
    public void PractisingLeavesNothingBehind()
    {
        var popup = game.Show("views/calligraphy");
        var practised = game.Content.Get<CalligraphyCharactersReactiveVariable>("calligraphy/characters");
        var page = game.Content.Get<UIScreen>("screens/calligraphy");
        practised.SetValue(CalligraphyCharactersWithIndex.FromWord("山"));
        page.Open();
        game.Seconds(1);
        game.Click(JapaneseGame.Find(popup, "Numbers"));
        game.Click(JapaneseGame.Find(popup, "Visible"));
        var paper = JapaneseGame.CenterOf(JapaneseGame.Find(popup, "Lines"));
        game.Press(paper);
        game.MoveTo(paper + new Vector2(150, 40));
        game.Release();
        Assert.Single(popup.GetAllInChildren<UILineRenderer>());
        Assert.False(popup.GetInChildren<ReactiveBoolDataContainer>()!.Value);

        page.Close();
        game.Seconds(1);
        Assert.All(JapaneseCharacterDrawer.Instance!.Object.GetAllInChildren<GraphicCharacterDataContainer>(),
            static x => Assert.False(x.ControlPointsEnabled.Value));
        practised.SetValue(CalligraphyCharactersWithIndex.FromWord("山"));
        page.Open();
        game.Seconds(1);
        Assert.True(popup.GetInChildren<ReactiveBoolDataContainer>()!.Value);
        Assert.Empty(popup.GetAllInChildren<UILineRenderer>());
    }

    /// <summary>What the line below the pictures says.</summary>
    string Composition() => string.Join(' ', Find("Info/Parts").GetAllInChildren<Text>().Select(static x => x.Value));

    SceneObject CellOf(string kana) => Assert.Single(Cells(kana));

    List<SceneObject> Cells(string kana) => screen.GetAllInChildren<KanaSelectionButton>()
        .Select(static x => x.Object).Where(x => x.Get<KanaDataContainer>()!.Value?.Value == kana).ToList();

    Text LabelOf(string kana) => CellOf(kana).GetInChildren<KanaTextView>()!.Get<Text>()!;

    string TextOf(string path) => Find(path).Get<Text>()!.Value;

    SceneObject Find(string path) => JapaneseGame.Find(screen, path);
}
