using Zentoria.Engine.Text;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Game.FrontEnd;

public sealed class SpecialThanksListText : BasicText
{
    [Authored] StringArrayDataHolder _specialThanksList = null!;

    public string GetText() =>
        $"{new LocalizedString("Credits/SpecialThanks/2")}\n\n"
        + $"{string.Concat(_specialThanksList.Value.Order().Select(static name => $"<b>{TextMarkup.Escape(name)}</b>\n"))}";

    protected override void OnStart() => SetText(GetText());
}
