using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

/// <summary>Takes every tag out of a text and leaves its words.</summary>
public sealed class RemoveAllStylesTextFormatter : TextFormatter
{
    public override string ProcessString(string originalString) => originalString.WithoutBBCode();
}
