namespace Zentoria.Japanese.Strokes;

/// <summary>Covers the character when it is to be written from memory; writing it anew makes it visible again, and so does leaving.</summary>
public sealed class CharacterVisibilitySwitcher : Component
{
    [Authored] ReactiveBoolDataContainer _data = null!;

    JapaneseCharacterDrawer? drawer;

    protected override void OnStart()
    {
        drawer = JapaneseCharacterDrawer.Instance;
        if (drawer == null) return;
        drawer.AnimateObservable.Where(static x => x.Index == 0).Subscribe(_ => _data.SetValue(true)).AddTo(this);
        _data.Property.Changes.Where(static x => !x).Subscribe(_ => drawer.Hide()).AddTo(this);
    }

    protected override void OnDisabled()
    {
        if (!_data.Value) drawer?.Animate(0, 1);
    }
}
