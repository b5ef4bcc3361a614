using Zentoria.Engine.Canvas;
using Zentoria.Engine.World.People;
using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed now; of an animal, or a bush with somebody in it, all of it.</summary>
[Requires(typeof(PortraitImage))]
public sealed class NPCPortraitView : Component
{
    [Authored] Image? _drawing;

    protected override void OnCreated()
    {
        var face = Get<PortraitImage>()!;
        var shown = GetInParents<NPCReactiveDataContainer>()!.Property;
        shown.Subscribe(npc => face.Expression = npc?.Expression ?? PersonExpression.Calm).AddTo(this);
        if (_drawing is { } drawing) shown.Subscribe(npc => (drawing.Sprite, drawing.Enabled) = (npc?.Drawing, npc?.Drawing is not null)).AddTo(this);
        shown.Select(static npc => npc?.GetSkin().Looks ?? Observable.Return<CharacterSkin>(null!)).Switch()
            .Subscribe(skin => face.Look = skin?.ToLook()).AddTo(this);
    }
}
