using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed now.</summary>
[Requires(typeof(PortraitImage))]
public sealed class NPCPortraitView : Component
{
    protected override void OnCreated() =>
        GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(npc => Get<PortraitImage>()!.Look = npc?.GetSkin().ToLook()).AddTo(this);
}
