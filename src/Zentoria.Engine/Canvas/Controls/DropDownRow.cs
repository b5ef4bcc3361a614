using R3;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Controls;

/// <summary>One choice in the open list of a <see cref="DropDown"/>.</summary>
[Requires(typeof(Toggle))]
public sealed class DropDownRow : Component
{
    [Authored] Text _label = null!;
    [Authored] SceneObject? _check;

    DropDown list = null!;
    int index;

    internal void Show(DropDown list, int index, string text, bool isChosen)
    {
        (this.list, this.index) = (list, index);
        _label.Value = text;
        if (_check is not null) _check.Active = isChosen;
        Get<Toggle>()!.SetWithoutNotify(isChosen);
    }

    protected override void OnCreated() => Get<Toggle>()!.Changed.Subscribe(this, static (_, row) => row.list.Choose(row.index));
}
