namespace Zentoria.Interface.Localization;

/// <summary>French players find their letters where they are used to them.</summary>
public sealed class KeyboardLayoutSwitcher : Component
{
    [Authored] Language _french = null!;
    [Authored] LanguageVariable _currentLanguage = null!;
    [Authored] SceneObject _defaultKeyboard = null!;
    [Authored] SceneObject _azertyKeyboard = null!;

    protected override void OnEnabled() => RefreshView();

    public void RefreshView()
    {
        var isFrench = _currentLanguage.Value == _french;
        _azertyKeyboard.Active = isFrench;
        _defaultKeyboard.Active = !isFrench;
    }
}
