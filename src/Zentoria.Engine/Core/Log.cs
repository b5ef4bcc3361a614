using System.Runtime.CompilerServices;
using R3;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Core;

public enum LogKind { Info, Warning, Error, Exception }

public sealed record LogMessage(LogKind Kind, string Text);

/// <summary>
/// A service that hears every line the moment it is written, on whatever thread that is. What is no fault it hears alone, and the terminal does not.
/// </summary>
public interface ILogListener
{
    void Hear(LogMessage message);
}

/// <summary>One line for each thing worth knowing, on the terminal and to whoever listens inside the game.</summary>
public static class Log
{
    static readonly AppLocal<Subject<LogMessage>> messages = new(() => new Subject<LogMessage>());

    /// <summary>Delivered within the frames of the game.</summary>
    public static Observable<LogMessage> Messages => messages.Value;

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Warning(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Exception(Exception exception) => Write(LogKind.Exception, exception.ToString());

    /// <param name="source">What was being called, such as a component; of several things together the first.</param>
    public static void Exception(Exception exception, object? source)
    {
        var caller = source is ITuple { Length: > 0 } all ? all[0] : source;
        Write(LogKind.Exception, $"In {caller}: {MissingNeighbour.Name(exception, caller)}{exception}");
    }

    static void Write(LogKind kind, string text)
    {
        var listener = App.CurrentOrNone?.Services.Find<ILogListener>();
        if (kind != LogKind.Info) Console.Error.WriteLine($"{kind}: {text}");
        else if (listener is null) Console.Error.WriteLine(text);
        if (App.CurrentOrNone is not { } app) return;
        var message = new LogMessage(kind, text);
        listener?.Hear(message);
        if (SynchronizationContext.Current is FrameSynchronizationContext) messages.Value.OnNext(message);
        else app.Post(() => messages.Value.OnNext(message));
    }
}
