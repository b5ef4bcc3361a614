using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;

namespace Zentoria.Game.Introduction;

[Requires(typeof(TextTyper))]
public sealed class IntroductionTextView : Component
{
    int previousStepIndex;

    protected override void OnCreated()
    {
        var introduction = GetInParents<IntroductionDataContainer>()!;
        var typer = Get<TextTyper>()!;
        typer.ResetContent();
        introduction.OnStepChanged.Subscribe(step =>
        {
            typer.ResetContent();
            // The sentence on the card is the player's own; nobody else's voice reads it.
            Get<FakeVoiceHandler>()?.Enabled = step.ScreenType != IntroductionScreenType.Sentence;
            typer.Type(step.Text, startFromLastPage: introduction.CurrentStepIndex < previousStepIndex);
            previousStepIndex = introduction.CurrentStepIndex;
        }).AddTo(this);
    }
}

[Requires(typeof(AudioSource))]
public sealed class IntroductionStepVoiceHandler : Component
{
    protected override void OnStart() => GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(Speak).AddTo(this);

    void Speak(IntroductionData.Step step)
    {
        if (step.VoiceClip is not { IsSet: true } voice || AudioLibrary.Current.Find(voice.Address) is not { } clip) return;
        var source = Get<AudioSource>()!;
        source.Stop();
        source.PlayOnce(clip);
    }
}

/// <summary>Shows the sign for reading on with every complete page of a step that leads on by itself.</summary>
public sealed class IntroductionNextStepIndicatorView : WidgetWithContent
{
    IntroductionData.Step? step;

    protected override void OnCreated()
    {
        GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(x => step = x).AddTo(this);
        var typer = GetInChildren<TextTyper>(includeInactive: true)!;
        typer.OnStartTyping.Subscribe(_ => Hide()).AddTo(this);
        typer.OnPageTyped.Subscribe(_ => Show(step is { AutoNextStep: true })).AddTo(this);
    }
}

/// <summary>Hides the text box until there is a text, and while the speaker is silent before its first word.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class IntroductionSilenceView : Component
{
    const float fadeSeconds = .3f;

    [Authored] TextTyper _typer = null!;

    protected override void OnStart() => _typer.IsTypingPaused
        .CombineLatest(_typer.TextProperty, (isPaused, text) => string.IsNullOrEmpty(text) || isPaused && _typer.Text.MaxVisibleCharacters == 0)
        .DistinctUntilChanged().Subscribe(Show).AddTo(this);

    void Show(bool isSilent)
    {
        var group = Get<CanvasGroup>()!;
        TweenRunner.Current.KillAll(group);
        TweenRunner.Current.To(group, static x => x.Alpha, static (x, alpha) => x.Alpha = alpha, isSilent ? 0 : 1, fadeSeconds);
    }
}

/// <summary>Sets the height of the text box: less beside the choices of looks, more for large letters.</summary>
[Requires(typeof(LayoutElement))]
public sealed class IntroductionBottomTextSizeAdapter : Component
{
    [Authored] float _skinSelectionHeight = 350;
    [Authored] float _standardHeight = 500;

    protected override void OnCreated() => GetInParents<IntroductionDataContainer>()!.OnStepChanged.Subscribe(step =>
        Get<LayoutElement>()!.PreferredHeight = (step.ScreenType == IntroductionScreenType.PlayerSkin ? _skinSelectionHeight : _standardHeight)
            * Math.Max(TextFontOptions.TextFontSizeMultiplier, 1)).AddTo(this);
}
