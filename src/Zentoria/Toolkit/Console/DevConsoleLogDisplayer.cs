using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Text;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Console;

/// <summary>Shows what the game logs, the newest at the bottom.</summary>
public sealed class DevConsoleLogDisplayer : Component
{
    const int maxMessages = 2000;

    [Authored] Text _text = null!;
    [Authored] ScrollView _scrollRect = null!;

    readonly Queue<string> messages = new();
    bool isStale;

    public void ClearLogs()
    {
        messages.Clear();
        isStale = true;
    }

    public void CopyLogs() => Utils.CopyText(string.Join('\n', messages));

    protected override void OnCreated() => Log.Messages.Subscribe(Add).AddTo(this);

    /// <summary>Lays the text out once a frame, however much was logged, and only when somebody sees it.</summary>
    protected override void OnLateFrame()
    {
        if (!isStale || !_text.IsActiveAndEnabled) return;
        isStale = false;
        _text.Value = string.Join('\n', messages);
        _scrollRect.VerticalNormalizedPosition = 0;
    }

    void Add(LogMessage message)
    {
        if (messages.Count == maxMessages) messages.Dequeue();
        messages.Enqueue($"<color=#{ColorOf(message.Kind)}>{TextMarkup.Escape(message.Text)}</color>");
        isStale = true;
    }

    static string ColorOf(LogKind kind) => kind switch
    {
        LogKind.Error => "FF0000",
        LogKind.Warning => "FFEB04",
        _ => "FFFFFF",
    };
}
