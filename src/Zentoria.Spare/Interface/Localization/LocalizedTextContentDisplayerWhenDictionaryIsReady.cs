using System.Collections;
using Zentoria.Interface.Widgets;

namespace Zentoria.Interface.Localization;

/// <summary>Holds its content back until texts can be read.</summary>
public sealed class LocalizedTextContentDisplayerWhenDictionaryIsReady : WidgetWithContent
{
    protected override void OnCreated() => StartRoutine(ShowWhenDictionaryIsReady());

    public IEnumerator ShowWhenDictionaryIsReady()
    {
        while (LocalizationManager.Instance == null) yield return null;
        Show(true);
    }
}
