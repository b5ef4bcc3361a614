using Zentoria.Interface.Drawing;
using Zentoria.Japanese.Model;

namespace Zentoria.Japanese.Strokes;

/// <summary>A hidden character is written on an empty sheet.</summary>
public sealed class ClearLineDrawerOnCharacterHidden : Component
{
    [Authored] ReactiveBoolDataContainer _boolReactiveData = null!;

    protected override void OnStart()
    {
        var drawer = Get<UILineDrawer>()!;
        _boolReactiveData.Property.Where(static x => !x).Subscribe(_ => drawer.Clear()).AddTo(this);
    }
}

/// <summary>Each character begins with an empty sheet.</summary>
public sealed class ClearLineDrawerOnCharacterSelection : Component
{
    protected override void OnCreated()
    {
        var drawer = Get<UILineDrawer>()!;
        GetInParents<JapaneseCharacterDataContainer>()!.Property.Subscribe(_ => drawer.Clear()).AddTo(this);
    }
}
