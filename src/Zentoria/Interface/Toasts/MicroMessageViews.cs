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

/// <summary>Stands at the upper edge and may be so wide that toasts have to appear below it.</summary>
public sealed class MicroMessageNeighbour : Component
{
    static readonly AppLocal<List<MicroMessageNeighbour>> shown = new(static () => []);

    protected override void OnEnabled() => shown.Value.Add(this);

    protected override void OnDisabled() => shown.Value.Remove(this);

    public static bool IsAbove(RectTransform rect)
    {
        var (from, to) = RangeOf(rect);
        foreach (var neighbour in shown.Value)
            if (RangeOf(neighbour.Object.Rect()) is var (left, right) && left < to && from < right) return true;
        return false;
    }

    static (float Left, float Right) RangeOf(RectTransform rect) => (rect.ToScreen(rect.Rect.Min).X, rect.ToScreen(rect.Rect.Max).X);
}

/// <summary>Makes room for what stands at the upper edge: the panel of a tutorial, or a long task.</summary>
public sealed class MicroMessageAvoider : Component
{
    [Authored] float _room = 170;
    [Authored] float _line = 76;

    RectTransform rect = null!;
    Vector2 place;

    protected override void OnCreated()
    {
        rect = Object.Rect();
        place = rect.AnchoredPosition;
    }

    protected override void OnFrame() => rect.AnchoredPosition = place - new Vector2(0, RoomAbove());

    float RoomAbove()
    {
        if (TutorialManager.Instance is { CurrentTutorialStep.Value.BoxPosition: TutorialStep.Position.Top }) return _room;
        return MicroMessageNeighbour.IsAbove(rect) ? _line : 0;
    }
}

static class MicroMessageFollowing
{
    public static void FollowMessage(this Component view, Action<MicroMessageModel?> show) =>
        view.GetInParents<MicroMessageModelDataContainer>()!.Property.Subscribe(show).AddTo(view);
}
