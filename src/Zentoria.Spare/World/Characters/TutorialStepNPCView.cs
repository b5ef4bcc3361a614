/*
 * Passes the skin of the current tutorial step's NPC to this object's container; other characters
 * give null, and a null step leaves the last skin in place.
 */
using Zentoria.Interface.Tutorials;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Shows who explains as they look in the world.</summary>
[Requires(typeof(CharacterSkinDataContainer))]
public sealed class TutorialStepNPCView : Component
{
    protected override void OnStart()
    {
        var skin = Get<CharacterSkinDataContainer>()!;
        TutorialManager.Instance?.CurrentTutorialStep.Where(static x => x is not null)
            .Subscribe(step => skin.SetValue((step!.Character as NPCTutorialCharacter)?.Npc.GetSkin())).AddTo(this);
    }
}
