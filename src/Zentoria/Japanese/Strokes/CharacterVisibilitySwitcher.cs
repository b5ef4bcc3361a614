namespace Zentoria.Japanese.Strokes;

/// <summary>Covers the character when it is to be written from memory; writing it anew makes it visible again.</summary>
public sealed class CharacterVisibilitySwitcher : Component
{
    [Authored] ReactiveBoolDataContainer _data = null!;

    protected override void OnStart()
    {
        if (JapaneseCharacterDrawer.Instance is not { } drawer) return;
        drawer.AnimateObservable.Where(static x => x.Index == 0).Subscribe(_ => _data.SetValue(true)).AddTo(this);
        _data.Property.Changes.Where(static x => !x).Subscribe(_ => drawer.Hide()).AddTo(this);
    }
}
