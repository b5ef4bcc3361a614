using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

/// <summary>Leaves the words alone: every tag goes.</summary>
public sealed class RemoveAllStylesTextFormatter : TextFormatter
{
    public override string ProcessString(string originalString) => originalString.WithoutBBCode();
}
