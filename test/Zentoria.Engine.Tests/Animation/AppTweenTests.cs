using System.Numerics;
using Xunit;
using Zentoria.Engine.Animation;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Animation;

public class AppTweenTests
{
    [Fact]
    public void TweensRunOnGameTimeAndEndWithTheirObject()
    {
        using var app = new App();
        var thing = new SceneObject("thing");
        app.Scenes.Active.Add(thing);
        var place = thing.Transform;
        TweenRunner.Current.To(place, static t => t.LocalPosition, static (t, p) => t.LocalPosition = p, new Vector3(10, 0, 0), 1).WithEase(Ease.Linear);

        app.RunFrame(.1);
        app.Time.TimeScale = 0;
        app.RunFrame(.1);
        Assert.Equal(1, place.LocalPosition.X, 3);

        app.Time.TimeScale = 1;
        thing.DestroyNow();
        app.RunFrame(.1);
        Assert.Equal(1, place.LocalPosition.X, 3);
        Assert.Equal(0, TweenRunner.Current.Count);
    }

    sealed class LateStarter : Component
    {
        protected override void OnLateFrame() =>
            TweenRunner.Current.To(Transform, static t => t.LocalPosition, static (t, p) => t.LocalPosition = p, Vector3.One, 0);
    }

    [Fact]
    public void WhatTakesNoTimeShowsBeforeTheFrameIsDrawn()
    {
        using var app = new App();
        var thing = new SceneObject("thing");
        thing.AddComponent<LateStarter>();
        app.Scenes.Active.Add(thing);
        app.RunFrame(.1);
        Assert.Equal(Vector3.One, thing.Transform.LocalPosition);
    }
}
