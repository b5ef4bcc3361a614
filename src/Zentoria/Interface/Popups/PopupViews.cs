using Zentoria.Interface.Texts;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Popups;

public abstract class PopupTextView : BasicText
{
    protected abstract string TextOf(PopupModel model);

    protected override void OnStart() => this.FollowPopup(model => SetText(model is null ? "" : TextOf(model)));
}

public sealed class TitleTextView : PopupTextView
{
    protected override string TextOf(PopupModel model) => model.Title;
}

public sealed class DescriptionTextView : PopupTextView
{
    protected override string TextOf(PopupModel model) => model.Description;
}

public sealed class ConfirmationButtonTextView : PopupTextView
{
    protected override string TextOf(PopupModel model) => model.ConfirmationButtonText;
}

public sealed class CancelButtonTextView : PopupTextView
{
    protected override string TextOf(PopupModel model) => model.CancelButtonText;
}

public sealed class FottoerButtonTextView : PopupTextView
{
    protected override string TextOf(PopupModel model) => model.FooterButtonText;
}

public sealed class ImageView : BasicImage
{
    protected override void OnStart() => this.FollowPopup(model =>
    {
        Object.Active = model?.Image is not null;
        SetSprite(model?.Image);
    });
}

/// <summary>Shows its object while the popup has that button.</summary>
public abstract class PopupButtonDisplayView : Component
{
    protected abstract bool HasButton(PopupModel model);

    public void Show(bool show) => Object.Active = show;

    protected override void OnStart() => this.FollowPopup(model => Show(model is not null && HasButton(model)));
}

public sealed class ConfirmButtonDisplayView : PopupButtonDisplayView
{
    protected override bool HasButton(PopupModel model) => model.HasConfirmButton;
}

public sealed class CancelButtonDisplayView : PopupButtonDisplayView
{
    protected override bool HasButton(PopupModel model) => model.HasCancelButton;
}

public sealed class FooterButtonDisplayView : PopupButtonDisplayView
{
    protected override bool HasButton(PopupModel model) => model.HasFooterButton;
}

static class PopupFollowing
{
    public static void FollowPopup(this Component view, Action<PopupModel?> show) =>
        view.GetInParents<PopupModelContainer>()!.Property.Subscribe(show).AddTo(view);
}
