namespace Zentoria.World.Skins;

/// <summary>Saves what was changed about the player's looks while its screen was open.</summary>
public sealed class SkinSaverOnDisable : Component
{
    [Authored] SkinSavedDataHolder _saveData = null!;

    protected override void OnDisabled() => _saveData.SaveSkinIfNeeded();
}

/// <summary>Dresses its object like the player.</summary>
[Requires(typeof(CharacterSkinDataContainer))]
public sealed class SavedSkinSetter : Component
{
    [Authored] SkinSavedDataHolder _playerSkin = null!;
    /// <summary>Something that somebody else wears here; in its place the player has what they came in.</summary>
    [Authored] SkinElementData? _lent = null;

    protected override void OnCreated()
    {
        if (_playerSkin.Skin.SkinElements.Count == 0) _playerSkin.ResetToDefaultSkin(save: true);
        Get<CharacterSkinDataContainer>()!.SetValue(_lent is not null && _playerSkin.IsWearing(_lent) ? Without(_lent) : _playerSkin.Skin);
    }

    CharacterSkin Without(SkinElementData lent)
    {
        var skin = _playerSkin.Skin.Clone();
        skin.Replace(skin.GetFirstSkinPart(lent.BodyElement!), _playerSkin.GetDefaultSkin().GetFirstSkinPart(lent.BodyElement!)!);
        return skin;
    }
}
