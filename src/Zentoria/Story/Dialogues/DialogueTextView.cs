using Zentoria.Engine.Canvas;
using Zentoria.Interface.Typewriter;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

/// <summary>Types each text of the dialogue.</summary>
[Requires(typeof(TextTyper))]
public sealed class DialogueTextView : Component, IRefreshable
{
    [Authored] float _delaySecForFirstText = 0;

    protected override void OnStart()
    {
        var typer = Get<TextTyper>()!;
        var data = GetInParents<DialogueDataContainer>()!;
        GetInParents<GameTextDataContainer>()!.Property.Subscribe(text =>
        {
            typer.ResetContent();
            if (text is null) return;
            var delay = data.IsFirstTextFromDialoguesSerie ? _delaySecForFirstText : 0;
            typer.Type(text, data.IsPreviousText, data.IsPreviousText, 1, delay);
        }).AddTo(this);
    }

    /// <summary>Shows the same text as it is written now, without typing it again.</summary>
    public void Refresh()
    {
        if (GetInParents<GameTextDataContainer>()!.Value is not { } text) return;
        var typer = Get<TextTyper>()!;
        typer.ResetContent();
        typer.Type(text, skipAnimation: true);
    }
}

/// <summary>An arrow while more follows, a cross before the end, nothing before answers. It is there when a press leads on.</summary>
public sealed class DialogueNextStepIndicatorView : Component
{
    [Authored] TextTyper _typer = null!;
    [Authored] Image _image = null!;
    [Authored] Sprite _nextIcon = null!;
    [Authored] Sprite _crossIcon = null!;

    readonly SerialDisposable showing = new();

    protected override void OnStart()
    {
        showing.AddTo(this);
        Show(false);
        var data = GetInParents<DialogueDataContainer>()!;
        _typer.OnStartTyping.Subscribe(_ => Show(false)).AddTo(this);
        _typer.OnPageTyped.Subscribe(_ =>
        {
            if (data.CurrentDialogue.Value is not { } node)
            {
                Show(false);
                return;
            }
            var isEnd = _typer.IsLastPage && data.IsCurrentTextLastForThisDialogue;
            _image.Sprite = isEnd ? _crossIcon : _nextIcon;
            var isWanted = !isEnd || node.NAnswers == 0;
            Show(isWanted && !_typer.IsLastPage);
            if (isWanted && _typer.IsLastPage) showing.Disposable = Later.Seconds(DialogueExiterView.SecondsBeforeExit, () => Show(true));
        }).AddTo(this);
    }

    void Show(bool show)
    {
        showing.Disposable = null;
        _image.Enabled = show;
        _image.Object.Active = show;
    }
}
