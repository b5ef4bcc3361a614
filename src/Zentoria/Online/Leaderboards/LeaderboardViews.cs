using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Toggles;

namespace Zentoria.Online.Leaderboards;

/// <summary>A toggle that is on while its ranking is the chosen one.</summary>
public sealed class LeaderboardToggle : ReactiveToggle
{
    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] ReactiveLeaderboardVariable _variable = null!;

    protected override ReadOnlyValue<bool> EnableProperty => _variable.Property.Map(x => x == _leaderboard);

    protected override void SetEnabled(bool isEnabled)
    {
        if (isEnabled) _variable.SetValue(_leaderboard);
    }
}

/// <summary>Shows its content once the player has a score in the ranking, or in any when none is named.</summary>
public sealed class LeaderboardScoreDisplayer : Component
{
    [Authored] LeaderboardData? _leaderboard = null;
    [Authored] BackEndLeaderboardSaveDataHolder _savedData = null!;
    [Authored] SceneObject _content = null!;

    protected override void OnStart() => _savedData.OnDataLoaded.Merge(_savedData.OnScoreUpdated.AsUnitObservable()).Prepend(Unit.Default)
        .Subscribe(_ => _content.Active = _leaderboard is null ? _savedData.HasScores : _savedData.HasScore(_leaderboard)).AddTo(this);
}

[Requires(typeof(RecyclingList))]
public sealed class LeaderboardPlayerListDisplayer : Component
{
    [Authored] SceneObject _noItemContent = null!;

    protected override void OnEnabled()
    {
        var list = Get<RecyclingList>()!;
        this.ListenClosestModel<LeaderboardModel>().EndOfFrame().Subscribe(model =>
        {
            list.ItemCallback = (row, index) => row.Get<ModelContainer>()!.SetValue(model!.TopPlayers[index]);
            list.RowCount = model?.Length ?? 0;
            _noItemContent.Active = list.RowCount == 0;
        }).AddToEnabled(this);
    }
}

/// <summary>The player's own place below the best.</summary>
public sealed class LeaderboardPlayerRelatedElementDisplayer : Component
{
    [Authored] ModelContainer _dataContainer = null!;

    protected override void OnStart() => this.ListenClosestModel<LeaderboardModel>().Subscribe(model =>
    {
        Object.Active = model?.Player is not null;
        if (model?.Player is { } player) _dataContainer.SetValue(player);
    }).AddTo(this);
}
