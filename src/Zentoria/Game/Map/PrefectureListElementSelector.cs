using System.Collections;
using Zentoria.Game.Places;
using Zentoria.Interface.Navigation;

namespace Zentoria.Game.Map;

/// <summary>Brings the chosen prefecture into view when the list opens, and lets gamepad and keyboard begin there.</summary>
[Requires(typeof(PrefectureListView))]
public sealed class PrefectureListElementSelector : Component
{
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;

    protected override void OnEnabled() => StartRoutine(SelectRow());

    IEnumerator SelectRow()
    {
        yield return null;
        var view = Get<PrefectureListView>()!;
        var row = view.GetRowIndex(_selectedPrefecture.Value);
        if (row < 0) yield break;
        view.RecyclingList.ScrollToRow(row);
        yield return null;
        yield return null;
        UINavigator.Instance?.Select(view.RecyclingList.GetItem(row)?.GetInChildren<BaseUINavigationTarget>(), fromNavigation: false, force: true);
    }
}
