using Zentoria.Engine.World.People;
using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed now.</summary>
[Requires(typeof(PortraitImage))]
public sealed class NPCPortraitView : Component
{
    protected override void OnCreated() =>
        GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(Show).AddTo(this);

    void Show(NPCData? npc)
    {
        var face = Get<PortraitImage>()!;
        face.Look = npc?.GetSkin().ToLook();
        face.Expression = npc?.Expression ?? PersonExpression.Calm;
    }
}
