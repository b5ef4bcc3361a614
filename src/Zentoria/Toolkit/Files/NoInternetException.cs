using Zentoria.Engine.Storage;

namespace Zentoria.Toolkit.Files;

public sealed class NoInternetException() : Exception("NoInternet");

public static class ExceptionExtensions
{
    public static bool IsDiskFullException(this Exception exception) => FileErrors.IsDiskFull(exception);
}
