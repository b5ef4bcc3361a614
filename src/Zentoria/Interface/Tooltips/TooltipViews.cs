using Zentoria.Engine.Audio;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Tooltips;

public sealed class TooltipTextView : BasicText
{
    protected override void OnStart() => this.FollowTooltip(model => SetText(AudioInTextFormatter.RemoveSpeakers(model?.Text)));
}

public sealed class TooltipTitleView : BasicText
{
    protected override void OnStart() => this.FollowTooltip(model =>
    {
        Object.Active = model is { HasTitle: true };
        SetText(model?.Title);
    });
}

public sealed class TooltipSubTextView : BasicText
{
    protected override void OnStart() => this.FollowTooltip(model =>
    {
        Object.Active = model is { HasSubText: true };
        SetText(model?.SubText);
    });
}

public sealed class TooltipImageView : BasicImage
{
    protected override void OnStart() => this.FollowTooltip(model =>
    {
        Object.Active = model is { HasImage: true };
        SetSprite(model?.Image);
    });
}

/// <summary>Plays the tooltip's audio when it opens.</summary>
[Requires(typeof(AudioSource))]
public sealed class TooltipSoundHandler : Component
{
    protected override void OnEnabled()
    {
        var source = Get<AudioSource>()!;
        GetInParents<TooltipModelContainer>()!.OnOpen.Subscribe(model =>
        {
            if (model.Audio?.HasAudio() != true) return;
            AudioEvents.Instance.Hush();
            model.Audio.PlayAudio(source);
        }).AddToEnabled(this);
    }
}

static class TooltipFollowing
{
    public static void FollowTooltip(this Component view, Action<TooltipModel?> show) =>
        view.GetInParents<TooltipModelContainer>()!.Property.Subscribe(show).AddTo(view);
}
