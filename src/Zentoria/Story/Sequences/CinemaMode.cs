using Zentoria.Interface.Animators;

namespace Zentoria.Story.Sequences;

/// <summary>Two bars that frame the picture while a scene plays.</summary>
[AssetPath("Singletons/CinemaMode")]
public sealed class CinemaMode : SingletonFromAsset<CinemaMode>
{
    [Authored] ScaleAnimator _top = null!;
    [Authored] ScaleAnimator _bottom = null!;

    public Observable<Unit> On()
    {
        _top.Animate();
        _bottom.Animate();
        return Observable.Timer(TimeSpan.FromSeconds(_top.ShowDuration));
    }

    public Observable<Unit> Off()
    {
        _top.ReverseAnimate();
        _bottom.ReverseAnimate();
        return Observable.Timer(TimeSpan.FromSeconds(_top.HideDuration));
    }
}
