namespace Zentoria.World.Skins;

/// <summary>Dresses its object like whoever the model above it is about.</summary>
[Requires(typeof(CharacterSkinDataContainer))]
public sealed class SkinSetterFromModel : Component
{
    protected override void OnStart() => 
        this.ListenClosestModel<ICharacter2DSkin>().Subscribe(model => Get<CharacterSkinDataContainer>()!.SetValue(model?.Character2DSkin)).AddTo(this);
}
