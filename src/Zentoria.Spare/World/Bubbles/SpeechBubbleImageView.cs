/*
 * Shows the pictures of an ImagesBubbleDialogue in a speech bubble: each value from the parent's
 * container either hides the view or refills its image slots.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Widgets;

namespace Zentoria.World.Bubbles;

public sealed class SpeechBubbleImageView : WidgetWithContent
{
    [Authored] Image[] _images = [];

    protected override void OnCreated() => GetInParents<BubbleDialogueDataContainer>()!.Property.Subscribe(dialogue =>
    {
        var said = dialogue as ImagesBubbleDialogue;
        Show(said is not null);
        if (said is not null) Fill(said);
    }).AddTo(this);

    void Fill(ImagesBubbleDialogue said)
    {
        var images = said.GetImages();
        // With three slots and two images the third slot goes inactive; images beyond the last
        // slot are not shown.
        for (var i = 0; i < _images.Length; i++)
        {
            _images[i].Object.Active = i < images.Length;
            if (i < images.Length) (_images[i].Sprite, _images[i].Color) = (images[i].Sprite, images[i].Color);
        }
    }
}
