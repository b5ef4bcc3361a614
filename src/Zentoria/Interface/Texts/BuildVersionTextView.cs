using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

public sealed class BuildVersionTextView : BasicText
{
    protected override void OnEnabled() => SetText("Build Version: " + Utils.ApplicationVersion);
}
