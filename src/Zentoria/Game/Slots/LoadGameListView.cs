using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Game.TalkEffects;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Online.Accounts;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Skins;

namespace Zentoria.Game.Slots;

/// <summary>All journeys, the one played last on top.</summary>
[Requires(typeof(RecyclingList))]
public sealed class LoadGameListView : Component
{
    [Authored] CharacterNameSavedDataHolder _playerSavedData = null!;
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] GameDurationSavedDataHolder _gameDurationSavedData = null!;
    [Authored] SkinSavedDataHolder _skinSavedData = null!;
    [Authored] BackEndCredentialSaveDataHolder _credentialSavedData = null!;
    [Authored] SceneTagSaveData _sceneSavedData = null!;
    [Authored] LocationDataList _locations = null!;
    [Authored] WordsSavedDataHolder _wordsSavedData = null!;
    [Authored] HeardTalksSavedDataHolder _heardSavedData = null!;
    [Authored] LanguageVariable _currentLanguage = null!;
    /// <summary>On the title nobody is on the way, so every journey can be taken up or let go, also the only one.</summary>
    [Authored] bool _isTitle = false;

    readonly SerialDisposable disposable = new();
    RecyclingList recyclingList = null!;
    string[] saveDirectories = [];

    public void Refresh()
    {
        ReadSlots();
        recyclingList.Clear();
        recyclingList.RowCount = saveDirectories.Length;
    }

    protected override void OnCreated()
    {
        disposable.AddTo(this);
        recyclingList = Get<RecyclingList>()!;
        recyclingList.ItemCallback = FillRow;
        ReadSlots();
    }

    protected override void OnEnabled()
    {
        Refresh();
        disposable.Disposable =
            SaveManager.Instance!.OnSaveDeleted.AsUnitObservable().Merge(LanguageOptions.Instance.OnLanguageChanged).Subscribe(_ => Refresh());
    }

    protected override void OnDisabled() => disposable.Disposable = null;

    void ReadSlots() => saveDirectories = [.. SaveManager.Instance!.GetSaveSlots()
        .OrderByDescending(static x => x == SaveManager.Instance.LastSlot).ThenByDescending(SaveStorage.DefaultStorage.GetSaveSlotLastModified)];

    void FillRow(RecyclingListItem row, int index)
    {
        // A damaged file must not hide the journey it belongs to.
        using var _ = SlotFiles.BeginUpdate();
        var model = LoadGameViewModel.From(saveDirectories[index], _playerSavedData, _battleSavedData, _gameDurationSavedData, _skinSavedData,
            _credentialSavedData,
            saveDirectories.Length, _currentLanguage.Value!) with
        {
            PlaceText = _locations.GetLocationFromSceneTag(_sceneSavedData.ReadData(saveDirectories[index])?.Scene ?? "")?.GetLocationName(allowSuffix: false),
            WordCountText = ReadWordCount(saveDirectories[index]).ToCultureString(),
        };
        if (_isTitle) model = model with { DisplayBackground = true, DisplayDeleteButton = true };
        row.Get<ModelContainer>()!.SetValue(model);
    }

    int ReadWordCount(string slot) => _wordsSavedData.ReadWordCount(slot) + StoryWords.ReadCount(_heardSavedData, slot);
}
