using R3;

namespace Zentoria.Engine.Core;

public enum LogKind { Info, Warning, Error, Exception }

public sealed record LogMessage(LogKind Kind, string Text);

/// <summary>One line for each thing worth knowing, on the terminal and to whoever listens inside the game.</summary>
public static class Log
{
    static readonly AppLocal<Subject<LogMessage>> messages = new(() => new Subject<LogMessage>());

    public static Observable<LogMessage> Messages => messages.Value;

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Warning(string text) => Write(LogKind.Warning, text);

    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Exception(Exception exception) => Write(LogKind.Exception, exception.ToString());

    static void Write(LogKind kind, string text)
    {
        var line = kind == LogKind.Info ? text : $"{kind}: {text}";
        Console.Error.WriteLine(line);
        if (App.CurrentOrNone is not { } app) return;
        if (SynchronizationContext.Current is FrameSynchronizationContext) messages.Value.OnNext(new LogMessage(kind, text));
        else app.Post(() => messages.Value.OnNext(new LogMessage(kind, text)));
    }
}
