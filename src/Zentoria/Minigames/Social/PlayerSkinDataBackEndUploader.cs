using Zentoria.Online.BackEnd;
using Zentoria.Online.PlayerData;
using Zentoria.Save.Format;
using Zentoria.World.Skins;

namespace Zentoria.Minigames.Social;

/// <summary>Lets others see in rankings how the player is dressed.</summary>
public sealed class PlayerSkinDataBackEndUploader : Component
{
    public const string SkinDataKey = "Skin";

    [Authored] SkinSavedDataHolder _playerSkinData = null!;
    [Authored] BackEndPlayerDataSaveDataHolder _backEndPlayerData = null!;

    protected override void OnStart()
    {
        _playerSkinData.OnSkinSavedObservable().Subscribe(skin =>
        {
            _backEndPlayerData.StoreDataToSend(SkinDataKey, JsonFileHelper.Serialize(skin.ToSerializableData(), useEngineSerialization: true));
            UploadDataToServerIfNeeded();
        }).AddTo(this);
        _backEndPlayerData.OnDataLoaded.Subscribe(_ => UploadDataToServerIfNeeded()).AddTo(this);
    }

    void UploadDataToServerIfNeeded()
    {
        if (_backEndPlayerData.GetDataToSend(SkinDataKey) is not { } skin) return;
        BackEndManager.Instance.UpdatePlayerData(SkinDataKey, skin, isPublic: true).Subscribe(answer =>
        {
            // Another look may have been chosen meanwhile.
            if (answer is not null && _backEndPlayerData.GetDataToSend(SkinDataKey) == skin) _backEndPlayerData.MarkNotDirty(SkinDataKey);
        }, static _ => { }).AddTo(this);
    }
}
