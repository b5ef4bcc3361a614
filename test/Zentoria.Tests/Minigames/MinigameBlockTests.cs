using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Popups;
using Zentoria.Japanese.Model;
using Zentoria.Minigames;
using Zentoria.Minigames.Dartfold;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Minigames;

/// <summary>What minigames of another kind may need.</summary>
public sealed class MinigameBlockTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("Confirm", GameState.Leaving)]
    [InlineData("Cancel", GameState.NotStarted)]
    public void WhoWantsToLeaveIsAsked(string pressed, GameState expected)
    {
        var events = new MinigameEvents();
        stage.Add("Exit", "center 10 10", new ExitMinigamePopupDisplayer().With("events", events)
            .With("exitGamePopup", stage.Content.Get<PopupBlueprint>("popups/confirmation"))
            .With("description", GameText.FromText("Leave?")).With("yes", GameText.FromText("Yes")).With("no", GameText.FromText("No")));
        var popup = stage.Canvas.GetInChildren<ExitMinigamePopupDisplayer>()!.Show();
        stage.Seconds(.5);
        Assert.Equal("Leave?", popup.FindBelow("Description").Get<Text>()!.Value);
        Assert.NotEqual(GameState.Leaving, events.CurrentState);
        stage.Click(popup.FindBelow(pressed));
        Assert.Equal(expected, events.CurrentState);
    }

    [Theory]
    [InlineData(true, "あいうえお", "やゆよ")]
    [InlineData(false, "アイウエオ", "ヤユヨ")]
    public void AChartHasTheKanaOfItsScript(bool isHiragana, string first, string eighth)
    {
        var list = stage.Show("ui/list");
        list.Rect().SizeDelta = new(600, 1000);
        list.Get<RecyclingList>()!.With("item", new Row());
        list.AddComponent(new DartfoldChartListView().With("isHiragana", isHiragana));
        stage.Frames(2);
        var rows = list.Get<RecyclingList>()!;
        Assert.Equal((29, first, eighth), (rows.RowCount, Written(0), Written(7)));

        string Written(int row) => string.Concat(rows.GetItem(row)!.Object.Children.Select(static x => x.Get<KanaDataContainer>()!.Value!.Value));
    }

    sealed class Row : Template
    {
        public override SceneObject Build()
        {
            var row = RectObjects.Create("Row", "center 500 60");
            var cells = Enumerable.Range(0, 5).Select(_ => row.AddRect("Cell", "center 60 60").AddComponent<KanaDataContainer>()).ToArray();
            row.AddComponent(new DartfoldChartRowDataSetter().With("kanaDataContainers", cells));
            return row;
        }

        public override TAsset? FindAsset<TComponent, TAsset>() where TAsset : class => null;
    }
}
