/*
 * Picks from one set of sprites by index: SetValue changes the front picture, SetMax the
 * background.
 */
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Widgets;

/// <summary>Steps as pictures: one picture for none, one for each step.</summary>
public sealed class ProgressStepFiniteView : Component
{
    [Authored] MultipleSpritesData _progressSprites = null!;
    [Authored] Image _image = null!;
    [Authored] Image _backgroundImage = null!;

    /// <summary>
    /// Index 0 is the picture for none, so 6 pictures allow 5 steps.
    /// </summary>
    public int MaxValueAllowed => _progressSprites.N - 1;

    public void SetMax(int max)
    {
        // A larger maximum leaves the background as it is, whereas SetValue lowers a value that is
        // too high.
        if (max <= MaxValueAllowed) _backgroundImage.Sprite = _progressSprites.GetSprite(max);
    }

    public void SetValue(int value) => _image.Sprite = _progressSprites.GetSprite(Math.Min(value, MaxValueAllowed));
}
