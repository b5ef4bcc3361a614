/*
 * Passes the skin of the parent container's NPC to this object's own container at each change, or
 * null without an NPC.
 */
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Dresses its object like whoever is shown.</summary>
[Requires(typeof(CharacterSkinDataContainer))]
public sealed class NPCSkinDataSetterFromReactiveData : Component
{
    protected override void OnCreated() => GetInParents<NPCReactiveDataContainer>()!.Property
        .Subscribe(npc => Get<CharacterSkinDataContainer>()!.SetValue(npc?.GetSkin())).AddTo(this);
}
