using Zentoria.Interface.Tutorials;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>Somebody of the world explains.</summary>
public sealed class NPCTutorialCharacter : TutorialCharacter
{
    [Authored] NPCData _npc = null!;

    public NPCData Npc => _npc;
}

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
