using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Player;

namespace Zentoria.Online.Names;

/// <summary>Tells the server how the player is called: after every change, and now and then again.</summary>
public sealed class BackEndPlayerNameUpdater : Component
{
    [Authored] int _delayDayRefresh = 30;
    [Authored] BackEndDisplayNameSaveDataHolder _displayNameSavedData = null!;
    [Authored] CharacterNameSavedDataHolder _characterNameSavedData = null!;
    [Authored] ProfanityFilterSources _profanitySources = null!;

    /// <summary>Only the answer to the newest name counts.</summary>
    readonly SerialDisposable request = new();

    public bool NeedToUpdatePlayerName =>
        _displayNameSavedData.DisplayName != "" && (_displayNameSavedData.IsDirty || _displayNameSavedData.CanBeRefreshed(_delayDayRefresh));

    protected override void OnStart()
    {
        request.AddTo(this);
        _displayNameSavedData.OnDataLoaded.Subscribe(_ =>
        {
            if (NeedToUpdatePlayerName) RequestUpdatePlayerName(_displayNameSavedData.DisplayName);
        }).AddTo(this);
        _characterNameSavedData.OnNameChanged.Subscribe(OnCharacterNameChanged).AddTo(this);
    }

    public void OnCharacterNameChanged(string name)
    {
        _displayNameSavedData.SetDisplayName(name);
        RequestUpdatePlayerName(name);
    }

    public void RequestUpdatePlayerName(string name)
    {
        var masked = new ProfanityFilter(_profanitySources).Filter(name);
        // A server that cannot be reached now is told after the next load.
        request.Disposable = BackEndManager.Instance.SetDisplayName(masked).Take(1).Subscribe(MarkPlayerNameUpdateAsDone, static _ => { });
    }

    void MarkPlayerNameUpdateAsDone(DoneAnswer? answer)
    {
        if (answer is null) return;
        _displayNameSavedData.MarkAsDirty(dirty: false, save: false);
        _displayNameSavedData.SetRefreshTime();
    }
}
