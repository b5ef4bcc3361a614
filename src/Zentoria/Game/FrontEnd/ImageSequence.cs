using Zentoria.Engine.Canvas;

namespace Zentoria.Game.FrontEnd;

/// <summary>Shows its pictures one after the other, for ever.</summary>
[Requires(typeof(Image))]
public sealed class ImageSequence : Component
{
    [Authored] Sprite[] _sprites = [];
    [Authored] float _secondsEach = .2f;
    /// <summary>Whether it begins with the first picture whenever it appears. Else all of its kind move alike.</summary>
    [Authored] bool _startsOver = false;

    Image image = null!;
    double start;

    protected override void OnCreated() => image = Get<Image>()!;

    protected override void OnEnabled()
    {
        if (_startsOver) start = App.Current.Time.Time;
    }

    protected override void OnFrame() => image.Sprite = _sprites[(int)((App.Current.Time.Time - start) / _secondsEach) % _sprites.Length];
}
