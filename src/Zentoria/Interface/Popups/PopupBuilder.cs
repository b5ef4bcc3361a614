namespace Zentoria.Interface.Popups;

/// <summary>Puts a popup together; every setter replaces the model and leaves the old one as it was.</summary>
public sealed class PopupBuilder(PopupDisplayer displayer, PopupBlueprint blueprint, PopupModel model)
{
    public PopupDisplayer Displayer => displayer;
    public PopupBlueprint Blueprint => blueprint;
    public PopupModel Model { get; internal set; } = model;
}

public static class PopupBuilderExtensions
{
    public static PopupBuilder SetTitle(this PopupBuilder builder, string title) => builder.With(builder.Model with { Title = title });

    public static PopupBuilder SetDescription(this PopupBuilder builder, string description) => builder.With(builder.Model with { Description = description });

    public static PopupBuilder SetImage(this PopupBuilder builder, Sprite? image) => builder.With(builder.Model with { Image = image });

    public static PopupBuilder SetConfirmationButtonText(this PopupBuilder builder, string text) =>
        builder.With(builder.Model with { ConfirmationButtonText = text });

    public static PopupBuilder SetCancelButtonText(this PopupBuilder builder, string text) => builder.With(builder.Model with { CancelButtonText = text });

    public static PopupBuilder SetFooterButtonText(this PopupBuilder builder, string text) => builder.With(builder.Model with { FooterButtonText = text });

    public static PopupBuilder SetConfirmAction(this PopupBuilder builder, Action? action) => builder.With(builder.Model with { ConfirmationAction = action });

    public static PopupBuilder SetCancelAction(this PopupBuilder builder, Action? action) => builder.With(builder.Model with { CancelAction = action });

    public static PopupBuilder SetFooterAction(this PopupBuilder builder, Action? action) => builder.With(builder.Model with { FooterAction = action });

    public static PopupBuilder SetClosePopupOnConfirmation(this PopupBuilder builder, bool close) =>
        builder.With(builder.Model with { ClosePopupOnConfirmation = close });

    public static PopupBuilder SetClosePopupOnBackground(this PopupBuilder builder, bool close) =>
        builder.With(builder.Model with { ClosePopupOnBackground = close });

    public static PopupBuilder SetHasConfirmButton(this PopupBuilder builder, bool has) => builder.With(builder.Model with { HasConfirmButton = has });

    public static PopupBuilder SetHasCancelButton(this PopupBuilder builder, bool has) => builder.With(builder.Model with { HasCancelButton = has });

    public static PopupBuilder SetHasFooterButton(this PopupBuilder builder, bool has) => builder.With(builder.Model with { HasFooterButton = has });

    /// <summary>Opens the popup at once and answers its object.</summary>
    public static SceneObject Show(this PopupBuilder builder) => builder.Displayer.ShowPopup(builder);

    static PopupBuilder With(this PopupBuilder builder, PopupModel model)
    {
        builder.Model = model;
        return builder;
    }
}
