namespace Zentoria.Engine.Core;

/// <summary>Runs one of many callbacks so that its error is logged and stops nobody else.</summary>
public static class Guard
{
    public static void Run<T>(T item, Action<T> action)
    {
        try
        {
            action(item);
        }
        catch (Exception e)
        {
            Log.Exception(e, item);
        }
    }
}
