using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class PointerTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    class Ear : Component
    {
        public required string Label;
        public required List<string> Heard;
        protected void Note(string what) => Heard.Add($"{Label} {what}");
    }

    sealed class Key : Ear, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IDragHandler
    {
        public void OnPointerDown(PointerEvent e) => Note("down");
        public void OnPointerUp(PointerEvent e) => Note("up");
        public void OnPointerClick(PointerEvent e) => Note("click");
        public void OnDrag(PointerEvent e) => Note("drag");
    }

    sealed class Clicks : Ear, IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent e) => Note("click");
    }

    sealed class Quick : Component, IQuickClickHandler;

    sealed class Card : Ear, IDragHandler, IBeginDragHandler, IEndDragHandler
    {
        public void OnBeginDrag(PointerEvent e) => Note("begins");
        public void OnDrag(PointerEvent e) => Note("drag");
        public void OnEndDrag(PointerEvent e) => Note("ends");
    }

    sealed class Target : Ear, IDropHandler
    {
        public void OnDrop(PointerEvent e) => Note($"gets {e.Dragged!.Name}");
    }

    SceneObject Area(string name, string rect, SceneObject? parent = null)
    {
        var area = (parent ?? stage.Root).AddRect(name, rect);
        area.AddComponent<PressArea>();
        return area;
    }

    void Move(float x, float y)
    {
        stage.Devices.MoveTo(new Vector2(x, y));
        stage.Frames();
    }

    void Press()
    {
        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames();
    }

    void Release()
    {
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();
    }

    [Fact]
    public void ReleaseAndDragGoToWhatWasPressedButAClickNeedsTheReleaseOnIt()
    {
        Area("Key", "bottom-left 100 100").AddComponent(new Key { Label = "key", Heard = heard });
        Area("Other", "bottom-left 100 100 200 0").AddComponent(new Key { Label = "other", Heard = heard });

        Move(50, 50);
        Press();
        Move(60, 55);
        Release();
        Assert.Equal(["key down", "key drag", "key up", "key click"], heard);

        heard.Clear();
        Press();
        Move(250, 50);
        Release();
        Assert.Equal(["key down", "key drag", "key up"], heard);
    }

    [Fact]
    public void AClickGoesToTheNearestObjectWithAHandlerAndThereToAll()
    {
        var outer = Area("Outer", "bottom-left 300 300");
        outer.AddComponent(new Clicks { Label = "outer", Heard = heard });
        var inner = Area("Inner", "center 100 100", outer);
        var button = inner.AddComponent<Button>();
        button.Clicked.Subscribe(_ => heard.Add("button"));
        inner.AddComponent(new Clicks { Label = "beside", Heard = heard });
        var label = Area("Label", "fill", inner);
        stage.Frames();

        stage.Click(label.Get<PressArea>()!);
        Assert.Equal(["button", "beside click"], heard);

        heard.Clear();
        button.Interactable = false;
        stage.Frames(30);
        stage.Click(label.Get<PressArea>()!);
        Assert.Equal(["beside click"], heard);

        heard.Clear();
        button.Click();
        Assert.Equal(["button"], heard);
    }

    /// <summary>By its second half the first may have moved everything.</summary>
    [Theory]
    [InlineData(false, 6, "front click")]
    [InlineData(false, 40, "front click", "behind click")]
    [InlineData(true, 6, "front click", "front click")]
    public void ADoubleClickIsOneClick(bool isQuick, int framesBetween, params string[] expected)
    {
        Area("Behind", "bottom-left 100 100").AddComponent(new Clicks { Label = "behind", Heard = heard });
        var front = Area("Front", "bottom-left 100 100");
        front.AddComponent(new Clicks { Label = "front", Heard = heard });
        if (isQuick) front.AddComponent<Quick>();
        else PointerClicks.Of(front).Subscribe(_ => front.Active = false);
        stage.Click(front.Get<PressArea>()!);
        stage.Frames(framesBetween);
        stage.Devices.Click(new Vector2(52, 48));
        stage.Frames();
        Assert.Equal(expected, heard);
        Assert.Equal(framesBetween < 27, EventSystem.Instance.IsPressDoubled);
    }

    [Fact]
    public void ADropReachesItsTargetBeforeTheDraggedThingHearsOfTheEnd()
    {
        Area("Card", "bottom-left 100 100").AddComponent(new Card { Label = "card", Heard = heard });
        Area("Basket", "bottom-left 100 100 300 0").AddComponent(new Target { Label = "basket", Heard = heard });
        Move(50, 50);
        Press();
        Move(350, 50);
        Release();
        Assert.Equal(["card begins", "card drag", "basket gets Card", "card ends"], heard);
    }

    /// <summary>Again and again, as one pushes a long list.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void DraggingAListLetsGoOfTheButtonInIt(int times)
    {
        var list = Area("List", "bottom-left 300 300");
        list.AddComponent(new Card { Label = "list", Heard = heard });
        Area("Row", "center 100 100", list).AddComponent(new Clicks { Label = "row", Heard = heard });
        for (var i = 1; i < times; i++)
        {
            stage.Devices.Click(new Vector2(150, 150));
            stage.Frames(5);
        }
        heard.Clear();
        Move(150, 150);
        Press();
        Move(150, 155);
        Assert.Empty(heard);
        Move(150, 170);
        Release();
        Assert.Equal(["list begins", "list drag", "list ends"], heard);
    }

    [Fact]
    public void WhatLiesInFrontTakesThePress()
    {
        Area("Behind", "bottom-left 300 300").AddComponent(new Clicks { Label = "behind", Heard = heard });
        var front = RectObjects.Create("Front");
        front.AddComponent<UICanvas>().SortingOrder = 5;
        stage.App.Scenes.Active.Add(front);
        var cover = front.AddRect("Cover", "bottom-left 200 300");
        cover.AddComponent<PressArea>();
        stage.Frames();

        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(new Vector2(100, 100), hits);
        Assert.Equal(["Cover", "Behind"], hits.ConvertAll(static x => x.Object!.Name));
        Assert.Equal([5, 0], hits.ConvertAll(static x => x.SortingOrder));

        stage.Devices.Click(new Vector2(100, 100));
        stage.Frames();
        Assert.Empty(heard);
        Assert.True(EventSystem.Instance.IsPointerOverInterface());

        cover.AddComponent<CanvasGroup>().BlocksPresses = false;
        stage.Frames(30);
        stage.Devices.Click(new Vector2(100, 100));
        stage.Frames();
        Assert.Equal(["behind click"], heard);

        stage.Devices.MoveTo(new Vector2(900, 900));
        stage.Frames();
        Assert.False(EventSystem.Instance.IsPointerOverInterface());
    }
}
