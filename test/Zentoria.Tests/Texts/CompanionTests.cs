using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Tests.Texts;

public sealed class CompanionTests : IDisposable
{
    readonly TyperStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void IndicatorsSayWhetherPagesFollowOrCameBefore()
    {
        var next = Add(new NextStepIndicatorView());
        var previous = Add(new PreviousStepIndicatorView());
        var end = Add(new WidgetDisplayerAfterTextIsTyped());
        stage.Typer.Type("一<page>二<page>三");
        stage.Game.Frames();
        Assert.Equal((false, false, false), Shown());
        stage.Typer.FinishType();
        Assert.Equal((true, false, false), Shown());
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal((false, false, false), Shown());
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal((true, true, false), Shown());
        stage.Typer.FinishTypeOrGoToNextPage();
        stage.Typer.FinishTypeOrGoToNextPage();
        Assert.Equal((false, true, true), Shown());

        (bool, bool, bool) Shown() => (next.IsShown(), previous.IsShown(), end.IsShown());
    }

    [Fact]
    public void WhoHasNoVoiceMurmursExceptInPauses()
    {
        var source = stage.Object.AddComponent<AudioSource>();
        stage.Object.AddComponent(new FakeVoiceHandler().With("sound", new GameSound().With("value", new AssetReferenceAudio("effects/voice_calm"))));
        stage.Typer.Type("あのね、<pause>これは長い話です。とても長い話です。");
        stage.Seconds(.25);
        Assert.True(source.IsPlaying);
        stage.Seconds(.3);
        Assert.True(stage.Typer.IsTypingPaused.Value && source.Mute);
        stage.Seconds(1);
        Assert.False(source.Mute);
        stage.Typer.FinishType();
        stage.Seconds(1);
        Assert.False(source.IsPlaying);
    }

    T Add<T>(T widget) where T : WidgetWithContent
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.AddComponent(widget.With("typer", stage.Typer).With("content", holder.AddChild("Content")));
        stage.Game.App.Scenes.Active.Add(holder);
        return widget;
    }
}
