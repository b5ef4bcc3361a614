using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toggles;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Interface;

/// <summary>What looks otherwise while something is so.</summary>
public sealed class LookBlockTests : IDisposable
{
    readonly Stage stage = new();
    readonly UIScreen screen = Asset<UIScreen>("screens/menu");
    readonly Material usual = new(), special = new();

    public void Dispose() => stage.Dispose();

    /// <summary>A screen opens, a toggle is switched on and a value becomes true; then all of it ends.</summary>
    [Fact]
    public void EachChangesItsLookAndBack()
    {
        var page = stage.Add("Page", "fill", new ReactiveBoolDataContainer(), new Toggle());
        SceneObject[] all =
        [
            Show(new Text(), new ScreenRelatedTextBolder().With("screen", screen)),
            Show(new Text(), new TextBolderAccordingToBoolData().With("enableAtTrue", true)),
            Show(new Text(), new TextBolderAccordingToToggleState()),
            Show(new Image(), new ScreenRelatedMaterialSwitcher().With("screen", screen).With("visibleMaterial", special)),
            Show(new Image(), new MaterialSwitcherAccordingToBoolData().With("enableAtTrue", true)
                .With("enableMaterial", special).With("disableMaterial", usual)),
            Show(new Image(), new ToggleMaterialSwitcher().With("enableMaterial", special).With("disableMaterial", usual)),
        ];
        stage.Frames(2);
        var before = Array.ConvertAll(all, Look);
        Set(true);
        Assert.All(all.Zip(before), static x => Assert.NotEqual(x.Second, Look(x.First)));
        Set(false);
        Assert.Equal(before, Array.ConvertAll(all, Look));

        SceneObject Show(Graphic graphic, Component block)
        {
            var made = page.AddRect(block.GetType().Name, "center 50 50");
            made.AddComponent(graphic);
            made.AddComponent(block);
            return made;
        }

        void Set(bool isOn)
        {
            page.Get<ReactiveBoolDataContainer>()!.SetValue(isOn);
            page.Get<Toggle>()!.IsOn = isOn;
            if (isOn) screen.Open();
            else screen.Close();
            stage.Frames(2);
        }
    }

    static (object?, Material?) Look(SceneObject one) => (one.Get<Text>()?.FontStyle, one.Get<Graphic>()!.Material);

    /// <summary>Marks of a battle are there before the option is chosen.</summary>
    [Fact]
    public void ColoursFollowTheOptionUnlessSomebodyChoseOthers()
    {
        var (mark, chosen) = (new GameColorApplier().With("color", Asset<GameColor>("colours/success")), new GameColorApplier());
        stage.Add("Mark", "center", new Image(), mark);
        stage.Add("Chosen", "center", new Image(), chosen);
        chosen.OverrideColor(SKColors.Gray);
        var before = mark.Get<Image>()!.Color;
        AccessibilityOptions.Instance.ColorBlind.SetValue(true);
        Assert.NotEqual(before, mark.Get<Image>()!.Color);
        Assert.Equal((Asset<GameColor>("colours/success").Color, SKColors.Gray), (mark.Get<Image>()!.Color, chosen.Get<Image>()!.Color));
    }

    [Fact]
    public void APictureIsThereWhileSomebodyHasOne()
    {
        var page = stage.Add("Page", "fill", new ReactiveSpriteDataContainer());
        var image = page.AddRect("Picture", "center 50 50").AddComponent<Image>();
        image.Object.AddComponent<ReactiveSpriteImageView>();
        stage.Frames();
        foreach (var sprite in new[] { null, new Sprite("title/icon"), null })
        {
            page.Get<ReactiveSpriteDataContainer>()!.SetValue(sprite);
            Assert.Equal((sprite is not null, sprite), (image.Enabled, image.Sprite));
        }
    }

    /// <summary>A long list in as many columns as have room.</summary>
    [Theory]
    [InlineData(true, 0, "Ai\nHaru\n")]
    [InlineData(true, 1, "Emi\nMika\n")]
    [InlineData(false, 0, "Mika\nEmi\n")]
    public void NamesStandInColumns(bool isSorted, int column, string expected)
    {
        var names = new StringArrayDataHolder();
        names.SetValue(["Mika", "Ai", "Emi", "Haru"]);
        var list = stage.Add("Names", "center 300 300", new Text(), new TextViewFromStringArray().With("stringArray", names).With("alphabeticalOrder", isSorted)
            .With("columnIndex", new Optional<int>(column)).With("nColumns", new Optional<int>(2)));
        stage.Frames();
        Assert.Equal(expected, list.Get<Text>()!.Value);
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 14)]
    public void AThickLineIsClosedWhereItBends(bool fillsGaps, int triangles)
    {
        var mesh = new MeshBuilder();
        mesh.DrawSegments(SKColors.Black, [Vector2.Zero, new(10, 0), new(10, 10), new(20, 10), new(20, 20)], thickness: 2, fillsGaps);
        Assert.Equal((16, triangles), (mesh.VertexCount, mesh.TriangleCount));
    }
}
