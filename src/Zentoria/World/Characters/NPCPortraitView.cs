using Zentoria.Engine.World.People;
using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed now.</summary>
[Requires(typeof(PortraitImage))]
public sealed class NPCPortraitView : Component
{
    protected override void OnCreated()
    {
        var face = Get<PortraitImage>()!;
        var shown = GetInParents<NPCReactiveDataContainer>()!.Property;
        shown.Subscribe(npc => face.Expression = npc?.Expression ?? PersonExpression.Calm).AddTo(this);
        shown.Select(static npc => npc?.GetSkin().Looks ?? Observable.Return<CharacterSkin>(null!)).Switch()
            .Subscribe(skin => face.Look = skin?.ToLook()).AddTo(this);
    }
}
