using Zentoria.World.Skins;

namespace Zentoria.Game.Map;

public sealed record PlayerFaceViewModel(CharacterSkin? Character2DSkin) : ICharacter2DSkin;

/// <summary>Gives the views around it the player as dressed now.</summary>
[Requires(typeof(ModelContainer))]
public sealed class PlayerFaceModelSetter : Component
{
    [Authored] SkinSavedDataHolder _skin = null!;

    protected override void OnEnabled() => Get<ModelContainer>()!.SetValue(new PlayerFaceViewModel(_skin.Skin), forceNotify: true);
}
