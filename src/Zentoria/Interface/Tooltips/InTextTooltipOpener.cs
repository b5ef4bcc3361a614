using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Tooltips;

/// <summary>Explains what the links of the text beside it stand for.</summary>
[Requires(typeof(TextMeshLinkSelector))]
public abstract class InTextTooltipOpener : Component
{
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] float _verticalOffset = 60;

    readonly SerialDisposable closing = new();

    protected override void OnCreated() => closing.AddTo(this);

    protected override void OnStart() =>
        Get<TextMeshLinkSelector>()!.OnLinkClicked.Where(_ => !IsFadingAway()).Subscribe(x => Open(x.LinkInfo.Id ?? "")).AddTo(this);

    protected abstract void Open(string linkId);

    protected TooltipBuilder? Create(string tag) => TooltipManager.Instance?.Create(_tooltip).SetVerticalOffset(_verticalOffset).SetTag(tag);

    /// <summary>However the tooltip is closed, what it explains is marked no longer.</summary>
    protected void Show(TooltipBuilder? tooltip) =>
        closing.Disposable = tooltip?.Show().Get<UIScreenDisplayer>()!.Screen.IsInStack.SkipWhile(static x => !x).Where(static x => !x).Take(1)
            .Subscribe(_ => Get<TextMeshLinkSelector>()!.UnSelect());

    /// <summary>An explanation would outlast the screen that it belongs to.</summary>
    bool IsFadingAway() => GetInParents<UIScreenDisplayer>() is { Screen.IsInStack.Value: false };
}
