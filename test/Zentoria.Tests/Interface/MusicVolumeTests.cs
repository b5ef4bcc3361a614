using Xunit;
using Zentoria.Engine.Audio;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;

namespace Zentoria.Tests.Interface;

public sealed class MusicVolumeTests : IDisposable
{
    readonly Stage stage = new();
    readonly UIScreenStack stack;

    public MusicVolumeTests() => stack = stage.Content.Get<UIScreenStack>("screens/stack");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void MusicKeepsBehindWhatIsOnTheScreenAndBehindVoices()
    {
        var lesson = Screen("panel");
        stage.Add("Balancer", "fill", new GameMusicVolumeBalancer().With("stack", stack).With("lessonScreen", lesson)
            .With("battleLayer", Layer("battle")).With("fullScreenLayer", Layer("fullScreen")).With("settingsScreen",
                stage.Content.Get<UIScreen>("screens/options")));
        AssertVolume(.7f);

        stack.Open(lesson);
        AssertVolume(GameMusicVolumeBalancer.LessonModeFactor);
        var voice = stage.Add("Voice", "center", new AudioSource(), new VoiceAudioSourceHandler()).Get<VoiceAudioSourceHandler>()!;
        AudioEvents.Instance.SetVoiceStarted(voice);
        AssertVolume(.1f);
        AudioEvents.Instance.SetVoiceStopped(voice);
        AssertVolume(GameMusicVolumeBalancer.LessonModeFactor);

        AudioEvents.Instance.SetVoiceStarted(voice);
        stack.Open(Screen("battle"));
        AssertVolume(.1f);
        AudioEvents.Instance.SetVoiceStopped(voice);
        AssertVolume(GameMusicVolumeBalancer.BattleModeFactor);
        stack.Open(stage.Content.Get<UIScreen>("screens/options"));
        AssertVolume(.7f);
        stack.CloseAll();
        stack.Open(Screen("fullScreen"));
        AssertVolume(.1f);
    }

    UIScreenLayer Layer(string name) => stage.Content.Get<UIScreenLayer>($"layers/{name}");

    UIScreen Screen(string layer) => new UIScreen().With("layer", Layer(layer)).With("stack", stack);

    void AssertVolume(float expected)
    {
        stage.Seconds(GameMusicVolumeBalancer.RestAfterVoice + .7);
        Assert.Equal(expected, GameMusicPlayer.Instance!.AudioSource.Volume, .001f);
    }
}
