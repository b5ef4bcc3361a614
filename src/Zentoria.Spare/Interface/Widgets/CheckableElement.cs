/*
 * Holds a checked flag and shows it by switching an object on or off; Check stores the flag, then
 * refreshes the view.
 */
namespace Zentoria.Interface.Widgets;

public sealed class CheckableElement : Component
{
    [Authored] SceneObject _check = null!;

    public bool IsChecked { get; private set; }

    public void Check(bool isChecked)
    {
        IsChecked = isChecked;
        UpdateView();
    }

    public void UpdateView() => _check.Active = IsChecked;
}
