namespace Zentoria.Toolkit.Files;

/// <summary>Fails about once a second, to see where errors end up.</summary>
public sealed class ExceptionDebuger : Component
{
    const int framesBetween = 60;

    int updatesBeforeException;

    protected override void OnFrame()
    {
        if (updatesBeforeException-- > 0) return;
        updatesBeforeException = framesBetween;
        throw new TestException("test exception please ignore");
    }
}
