using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;

namespace Zentoria.Dictionary.Grammar;

/// <summary>Where a grammar word stands in a sentence.</summary>
public sealed class DictionaryEntryFormationView : WidgetWithContent
{
    [Authored] GrammarFormationLocalizer _formationLocalizer = null!;
    [Authored] GrammarFormationDictionary _grammarFormations = null!;
    [Authored] Text _text = null!;

    protected override void OnStart() => this.FollowWord(entry =>
    {
        var formations = _grammarFormations.GetUnlockedFormations(entry) ?? [];
        Show(formations.Length > 0);
        if (formations.Length > 0) _text.Value = string.Join("<br>", _formationLocalizer.FormatAll(formations, entry!));
    });
}
