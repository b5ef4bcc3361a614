using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed now.</summary>
[Requires(typeof(PortraitImage))]
public sealed class NPCPortraitView : Component
{
    protected override void OnCreated() =>
        GetInParents<NPCReactiveDataContainer>()!.Property
            .Select(static npc => npc?.GetSkin().Looks ?? Observable.Return<CharacterSkin>(null!)).Switch()
            .Subscribe(skin => Get<PortraitImage>()!.Look = skin?.ToLook()).AddTo(this);
}
