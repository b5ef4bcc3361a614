using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

public sealed class BuildVersionTextView : BasicText
{
    [Authored] Optional<GameText> _textWithValue = default;

    protected override void OnEnabled() =>
        SetText(_textWithValue.TryGet(out var text)
            ? text.ToString().Replace("#VALUE", Utils.ApplicationVersion)
            : "Build Version: " + Utils.ApplicationVersion);
}
