namespace Zentoria.Japanese.Strokes;

/// <summary>Covers the character when it is to be written from memory, and has it written anew to be seen again. So does leaving.</summary>
public sealed class CharacterVisibilitySwitcher : Component
{
    [Authored] ReactiveBoolDataContainer _data = null!;

    JapaneseCharacterDrawer? drawer;

    protected override void OnStart()
    {
        drawer = JapaneseCharacterDrawer.Instance;
        if (drawer == null) return;
        drawer.AnimateObservable.Where(static x => x.Index == 0).Subscribe(_ => _data.SetValue(true)).AddTo(this);
        _data.Property.Changes.Subscribe(isVisible =>
        {
            if (!isVisible) drawer.Hide();
            else if (drawer.IsHidden) drawer.Animate(0, 1);
        }).AddTo(this);
    }

    protected override void OnDisabled()
    {
        if (!_data.Value) drawer?.Animate(0, 1);
    }
}
