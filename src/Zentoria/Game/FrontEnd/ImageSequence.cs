using Zentoria.Engine.Canvas;

namespace Zentoria.Game.FrontEnd;

/// <summary>Shows its pictures one after the other, for ever.</summary>
[Requires(typeof(Image))]
public sealed class ImageSequence : Component
{
    [Authored] Sprite[] _sprites = [];
    [Authored] float _secondsEach = .2f;

    Image image = null!;

    protected override void OnCreated() => image = Get<Image>()!;

    protected override void OnFrame() => image.Sprite = _sprites[(int)(App.Current.Time.Time / _secondsEach) % _sprites.Length];
}
