using Zentoria.Interface.Colours;

namespace Zentoria.World.Bubbles;

public sealed class ImagesBubbleDialogue : BubbleDialogue
{
    [Authored] SpriteWithColor[] _images = [];

    public SpriteWithColor[] GetImages() => _images;
}
