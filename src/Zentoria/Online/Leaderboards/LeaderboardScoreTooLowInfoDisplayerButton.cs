using Zentoria.Interface.Buttons;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Leaderboards;

/// <summary>Tells the score that has to be beaten. Only a row that has no rank for want of it can be pressed.</summary>
public sealed class LeaderboardScoreTooLowInfoDisplayerButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;
    [Authored] GameText _text = new();
    [Authored] ReactiveLeaderboardVariable _leaderboardSelected = null!;

    readonly SerialDisposable disposable = new();

    protected override void OnCreated() => disposable.AddTo(this);

    protected override void OnEnabled() => disposable.Disposable = this.ListenClosestModel().OfType<object?, ILeaderboardEntry>()
        .Subscribe(x => Enable(x.Rank <= 0 && _leaderboardSelected.Value?.IsScoreHighEnoughToBeRegistered(x.Score) != true));

    protected override void OnDisabled() => disposable.Disposable = null;

    protected override void ClickAction()
    {
        if (_leaderboardSelected.Value is { } leaderboard)
            TooltipManager.Instance!.Create(_tooltip).SetText(_text.ToString().Replace("#VALUE", leaderboard.GetMinScoreText().Bold())).Show();
    }
}
