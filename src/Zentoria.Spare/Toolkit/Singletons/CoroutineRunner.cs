using System.Collections;

namespace Zentoria.Toolkit.Singletons;

/// <summary>Runs routines that go on when the scene that asked for them is gone.</summary>
[AssetPath("Singletons/CoroutineRunner")]
public sealed class CoroutineRunner : SingletonFromAsset<CoroutineRunner>
{
    public void RunCoroutine(IEnumerator routine) => StartRoutine(routine);
}
