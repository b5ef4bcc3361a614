using Zentoria.Engine.Storage;

namespace Zentoria.Toolkit.Files;

public sealed class NoInternetException() : Exception("NoInternet");

public sealed class TestException(string message) : Exception(message);

public static class ExceptionExtensions
{
    public static bool IsDiskFullException(this Exception exception) => FileErrors.IsDiskFull(exception);
}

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
