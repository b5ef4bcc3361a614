/*
 * Supplies the e-mail text and its error from the handler above; the base class does the marking.
 */
namespace Zentoria.Interface.Widgets;

public sealed class EmailIntegrityImageView : FieldIntegrityImageView
{
    protected override (ReadOnlyValue<string> Text, ReadOnlyValue<string> Error) FindField()
    {
        var data = GetInParents<IEmailInputHandler>()!;
        return (data.EmailProperty, data.EmailError);
    }
}
