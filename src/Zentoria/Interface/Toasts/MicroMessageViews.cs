using Zentoria.Engine.Canvas;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tutorials;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Toasts;

public sealed class MicroMessageTextView : BasicText
{
    protected override void OnStart() => this.FollowMessage(model =>
    {
        Object.Active = !string.IsNullOrEmpty(model?.Text);
        if (model is null) return;
        SetText(model.Text);
        SetColor(model.TextColor);
        SetFontSize((int)(DefaultFontSize * model.FontSizeMultiplier));
    });
}

public sealed class MicroMessageImageView : BasicImage
{
    protected override void OnStart() => this.FollowMessage(model =>
    {
        Object.Active = model?.Image is not null;
        SetSprite(model?.Image);
    });
}

public sealed class MicroMessageSoundHandler : Component
{
    [Authored] bool _isSecondary = false;

    protected override void OnStart() => this.FollowMessage(model =>
    {
        if ((_isSecondary ? model?.SecondarySound : model?.Sound) is { } sound) LastingSoundPlayer.Instance?.PlaySound(sound);
    });
}

/// <summary>Makes room for the panel of a tutorial that stands at the upper edge.</summary>
public sealed class MicroMessageTutorialAvoider : Component
{
    [Authored] float _room = 170;

    RectTransform rect = null!;
    Vector2 place;

    protected override void OnCreated()
    {
        rect = Object.Rect();
        place = rect.AnchoredPosition;
    }

    protected override void OnFrame() =>
        rect.AnchoredPosition = TutorialManager.Instance is { CurrentTutorialStep.Value.BoxPosition: TutorialStep.Position.Top } ? place - new Vector2(0, _room) : place;
}

static class MicroMessageFollowing
{
    public static void FollowMessage(this Component view, Action<MicroMessageModel?> show) =>
        view.GetInParents<MicroMessageModelDataContainer>()!.Property.Subscribe(show).AddTo(view);
}
