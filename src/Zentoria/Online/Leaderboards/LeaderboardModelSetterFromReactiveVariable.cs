/*
 * Builds the ranking shown on screen whenever the reactive variable names another board. It shows
 * a loading row, sends an unsent score, fetches the top of the ranking, and merges that with the
 * people of the story. If the player is not among the rows, a second step fills the model's
 * separate Player entry, from the list at hand, from local data or by another request. Scores are
 * compared in converted form, where more is better. Two serial disposables hold the running
 * requests, so changing the board or disabling the component drops them.
 */
using Zentoria.Online.BackEnd;
using Zentoria.Online.Names;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Leaderboards;

/// <summary>
/// Makes the chosen ranking of the people of the story, the players whom the server knows and the player. Without a server it is
/// the player among the people of the story.
/// </summary>
[Requires(typeof(ModelContainer))]
public sealed class LeaderboardModelSetterFromReactiveVariable : Component
{
    [Authored] LeaderboardSettings _settings = null!;
    [Authored] ReactiveLeaderboardVariable _variable = null!;
    [Authored] GameText _loadingText = new();
    [Authored] BackEndDisplayNameSaveDataHolder _playerName = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _leaderboardSavedData = null!;

    readonly SerialDisposable leaderboardDisposable = new();
    readonly SerialDisposable dataAroundPlayerDisposable = new();
    ModelContainer data = null!;

    static BackEndManager Server => BackEndManager.Instance;

    protected override void OnCreated()
    {
        data = Get<ModelContainer>()!;
        leaderboardDisposable.AddTo(this);
        dataAroundPlayerDisposable.AddTo(this);
    }

    protected override void OnEnabled() => _variable.Property.Subscribe(board =>
    {
        if (board is not null) GenerateAndSetModel(board);
    }).AddToEnabled(this);

    protected override void OnDisabled() => leaderboardDisposable.Disposable = dataAroundPlayerDisposable.Disposable = null;

    void GenerateAndSetModel(LeaderboardData board)
    {
        // Cleared before anything is shown, so a late answer for the previous board cannot
        // overwrite this one.
        leaderboardDisposable.Disposable = dataAroundPlayerDisposable.Disposable = null;
        data.SetValue(ToModel(board, [new NoDataLeaderboardEntry(_loadingText, "", "")]));
        leaderboardDisposable.Disposable = GetLeaderboardObservable(board).Subscribe(result => Show(board, result?.Players?.ToArray()), result =>
        {
            // A failed request still gives a ranking, made of local data.
            if (result.IsFailure) Show(board, null);
        });
    }

    /// <summary>Sends the player's score if the server has not heard of it yet, then asks for the best.</summary>
    Observable<LeaderboardResult?> GetLeaderboardObservable(LeaderboardData board)
    {
        var score = _leaderboardSavedData.GetScore(board);
        // A score that is already known or misses the board's minimum is not sent.
        if (!_leaderboardSavedData.IsScoreDirty(board) || !board.IsScoreHighEnoughToBeRegistered(score)) return GetTop();
        return Server.SendLeaderboardScore(board, score).Do(answer =>
        {
            // The mark is cleared only on a real answer. After null it stays, and the score is
            // sent again next time.
            if (answer is not null) _leaderboardSavedData.MarkLeaderboardScoreAsDirty(board, dirty: false);
        }).Then(_ => GetTop());

        Observable<LeaderboardResult?> GetTop() => Server.GetLeaderboard(board.Key, _settings.TopResult, 0);
    }

    /// <param name="best">Nothing when the server did not say.</param>
    void Show(LeaderboardData board, LeaderboardPlayer[]? best)
    {
        var people = board.GetNPCScores();
        var model = GenerateModel(board, best, people);
        data.SetValue(model);
        // The player has a row already, so no separate entry is needed.
        if (model.TopPlayers.Any(static x => x.IsPlayer)) return;

        // The server's list can hold the player although people of the story pushed the row out of
        // the merged one. That entry is reused without a further request. A score below the
        // minimum is shown from local data, also without one.
        if (best?.FirstOrDefault(IsPlayer) is { } entry) ShowPlayer(entry);
        else if (!board.IsScoreHighEnoughToBeRegistered(GetPlayerBestScore(board))) ShowPlayer(null);
        else
            dataAroundPlayerDisposable.Disposable =
                Server.GetLeaderboardAroundPlayer(board.Key, 1).Take(1).Subscribe(x => ShowPlayer(x?.Players?.FirstOrDefault()), result =>
            {
                if (result.IsFailure) ShowPlayer(null);
            });

        void ShowPlayer(LeaderboardPlayer? entry) => data.SetValue(model with { Player = GeneratePlayerModel(board, entry, people) });
    }

    LeaderboardModel GenerateModel(LeaderboardData board, LeaderboardPlayer[]? best, List<ILeaderboardEntry> people)
    {
        // The player's own row uses the name kept on this device, not the server's. Position
        // counts from 0, hence the 1 added for the rank.
        List<ILeaderboardEntry> rows = best is null
            ? [GenerateLocalPlayerData(board)]
            : [.. best.Select(
                x => IsPlayer(x) ? LeaderboardPlayerModel.From(x, x.Position + 1, _playerName.DisplayName, board.FormatScore)
                    : LeaderboardPlayerModel.From(x, board.FormatScore))];
        // Without people of the story the server's order and ranks stand as they are.
        return ToModel(board, people.Count == 0 ? rows : ReorderListAndRanks(rows.Concat(people)));
    }

    ILeaderboardEntry GeneratePlayerModel(LeaderboardData board, LeaderboardPlayer? entry, List<ILeaderboardEntry> people)
    {
        if (entry is null) return GenerateLocalPlayerData(board);
        if (entry.StatValue != 0) CheckIfPlayerDisplayNameIsCorrect(entry);
        // Counts the people of the story ahead of the player on top of the server's place:
        // Position 4 with two better people gives 2 + 4 + 1 = 7. A value of 0 means unranked and
        // gives -1.
        var rank = entry.StatValue == 0 ? -1 : people.Count(x => x.Score > entry.StatValue) + entry.Position + 1;
        return LeaderboardPlayerModel.From(entry, rank, _playerName.DisplayName, board.FormatScore);
    }

    LeaderboardPlayerModel GenerateLocalPlayerData(LeaderboardData board) =>
        LeaderboardPlayerModel.FromLocal(GetPlayerBestScore(board), _playerName.DisplayName, board.FormatScore);

    /// <summary>
    /// Converted to be comparable with StatValue. Converting twice does no harm, since ConvertScore
    /// starts from the absolute value: where lower is better, 90 becomes -90 and -90 stays -90.
    /// </summary>
    int GetPlayerBestScore(LeaderboardData board) => board.ConvertScore(_leaderboardSavedData.GetScore(board));

    /// <summary>Ranks the rows by score, those without one last. A row with the greatest number there is takes no rank from the others.</summary>
    List<ILeaderboardEntry> ReorderListAndRanks(IEnumerable<ILeaderboardEntry> rows)
    {
        var ranked = new List<ILeaderboardEntry>();
        var rank = 1;
        // Where lower is better, converted scores are negative and a plain 0 would come first, so
        // it is sorted as the smallest number. Equal scores keep their incoming order, server rows
        // before people of the story, and get successive ranks.
        foreach (var row in rows.OrderByDescending(static x => x.Score == 0 ? int.MinValue : x.Score))
        {
            // The limit is on ranks, not rows, so rows with the greatest number can make the list
            // longer.
            if (rank > _settings.TopResult) break;
            ranked.Add(row.CopyWithNewRank(rank));
            // Scores of int.MaxValue, 50 and 30 get the ranks 1, 1 and 2.
            if (row.Score != int.MaxValue) rank++;
        }
        return ranked;
    }

    /// <summary>Has the player's name sent again when the server shows another one. A name with stars was masked on purpose.</summary>
    void CheckIfPlayerDisplayNameIsCorrect(LeaderboardPlayer entry)
    {
        // An empty name counts as wrong. With "Robin" kept here, "Robyn" triggers a resend, while
        // "R***n" does not.
        if (string.IsNullOrEmpty(entry.DisplayName) || (entry.DisplayName != _playerName.DisplayName && !entry.DisplayName.Contains('*')))
            _playerName.MarkAsDirty(dirty: true, save: true);
    }

    static bool IsPlayer(LeaderboardPlayer entry) => entry.PlayerId == Server.PlayerId;

    static LeaderboardModel ToModel(LeaderboardData board, IReadOnlyList<ILeaderboardEntry> rows) => new(board.GetTitle, board.Key, board.Image, rows, null);
}
