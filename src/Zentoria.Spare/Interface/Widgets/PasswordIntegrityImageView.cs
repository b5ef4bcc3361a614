/*
 * Supplies the password text and its error from the handler above, and narrows when the field is
 * marked.
 */
namespace Zentoria.Interface.Widgets;

public sealed class PasswordIntegrityImageView : FieldIntegrityImageView
{
    [Authored] bool _dontShowSuccess = false;

    protected override (ReadOnlyValue<string> Text, ReadOnlyValue<string> Error) FindField()
    {
        var data = GetInParents<IPasswordInputHandler>()!;
        return (data.PasswordProperty, data.PasswordError);
    }

    /// <summary>
    /// With _dontShowSuccess a filled field is marked only while it is wrong.
    /// </summary>
    protected override bool ShouldMark(bool isOk, bool isFilled) => isFilled && !(isOk && _dontShowSuccess);
}
