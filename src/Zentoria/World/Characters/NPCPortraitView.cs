using Zentoria.Engine.Canvas;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.World.Skins;

namespace Zentoria.World.Characters;

/// <summary>The face of whoever is shown, as they are dressed.</summary>
[Requires(typeof(TextureImage))]
public sealed class NPCPortraitView : Component
{
    protected override void OnCreated()
    {
        var image = Get<TextureImage>()!;
        GetInParents<NPCReactiveDataContainer>()!.Property.Subscribe(npc =>
        {
            image.Enabled = npc is not null;
            if (npc is not null) image.Texture = WorldSystem.Instance.Sprites.Portrait(npc.GetSkin().ToLook(), PersonExpression.Calm, Side).Image;
        }).AddTo(this);
    }

    /// <summary>In pixels of the screen.</summary>
    float Side => ((RectTransform)Transform).Width * Transform.LossyScale.X;
}
