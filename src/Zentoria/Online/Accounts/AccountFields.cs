using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toggles;
using Zentoria.Interface.Widgets;

namespace Zentoria.Online.Accounts;

/// <summary>Takes the e-mail address for the form around it.</summary>
[Requires(typeof(InputField))]
public sealed class EmailInputField : Component
{
    protected override void OnEnabled()
    {
        var (field, form) = (Get<InputField>()!, GetInParents<IEmailInputHandler>()!);
        field.SetWithoutNotify(form.Email);
        field.Changed.Merge(field.Submitted).Subscribe(x => form.SetEmail(x.Trim())).AddToEnabled(this);
    }
}

/// <summary>Takes the password for the form around it. It is empty whenever the form opens.</summary>
[Requires(typeof(InputField))]
public sealed class PasswordInputField : Component
{
    protected override void OnEnabled()
    {
        var (field, form) = (Get<InputField>()!, GetInParents<IPasswordInputHandler>()!);
        field.SetWithoutNotify("");
        form.SetPassword("");
        field.Changed.Merge(field.Submitted).Subscribe(x => form.SetPassword(x.Trim())).AddToEnabled(this);
    }
}

public sealed class EmailErrorText : BasicText
{
    protected override void OnEnabled() => GetInParents<IEmailInputHandler>()!.EmailError.Subscribe(SetText).AddToEnabled(this);
}

public sealed class PasswordErrorText : BasicText
{
    protected override void OnEnabled() => GetInParents<IPasswordInputHandler>()!.PasswordError.Subscribe(SetText).AddToEnabled(this);
}

/// <summary>Shows what was typed as a password, until the form opens again.</summary>
public sealed class PasswordInputRevealerToggle : BasicToggle
{
    [Authored] Sprite _revealImage = null!;
    [Authored] Sprite _hideImage = null!;
    [Authored] InputField _inputField = null!;
    [Authored] Image _image = null!;

    protected override void OnEnabled()
    {
        SetIsOnSafe(false);
        OnValueChanged(false);
    }

    protected override void OnValueChanged(bool isEnabled)
    {
        _inputField.IsPassword = !isEnabled;
        _image.Sprite = isEnabled ? _revealImage : _hideImage;
    }
}
