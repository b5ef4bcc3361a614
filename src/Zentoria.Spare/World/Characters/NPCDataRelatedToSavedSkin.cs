using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Somebody who shares some of the player's looks, such as the colour of the skin.</summary>
public sealed class NPCDataRelatedToSavedSkin : NPCData
{
    [Authored] CommonBody[] _commonBodyElements = [];
    [Authored] SkinSavedDataHolder _savedSkin = null!;

    public bool IsUsingOtherSkin => _commonBodyElements.Length > 0;

    public override CharacterSkin GetSkin() => IsUsingOtherSkin ? GetOverridedSkin() : GetOriginalSkin();

    public CharacterSkin GetOriginalSkin() => base.GetSkin();

    /// <summary>As the player looks now; later changes do not reach it.</summary>
    public CharacterSkin GetOverridedSkin()
    {
        var skin = GetOriginalSkin().Clone();
        foreach (var common in _commonBodyElements)
        {
            if (_savedSkin.Skin.GetFirstSkinPart(common.BodyElement) is not { } shared) continue;
            var own = skin.GetFirstSkinPart(common.BodyElement);
            skin.Replace(own, common.OnlyColor ? own?.GetSkin() : shared.GetSkin(), shared.Color);
        }
        return skin;
    }

    public sealed class CommonBody
    {
        [Authored] public BodyElement BodyElement = null!;
        [Authored] public bool OnlyColor = false;
    }
}
