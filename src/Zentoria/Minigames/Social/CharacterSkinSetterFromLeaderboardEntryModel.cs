using System.Text.Json;
using Zentoria.Online.BackEnd;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Format;
using Zentoria.World.Skins;

namespace Zentoria.Minigames.Social;

/// <summary>Dresses its object like whoever the row of a ranking is about.</summary>
[Requires(typeof(CharacterSkinDataContainer))]
public sealed class CharacterSkinSetterFromLeaderboardEntryModel : Component
{
    const int mostLayers = 32;

    [Authored] SkinSavedDataHolder _playerSkinData = null!;

    readonly SerialDisposable skinDisposable = new();
    CharacterSkinDataContainer skinData = null!;

    protected override void OnCreated()
    {
        skinData = Get<CharacterSkinDataContainer>()!;
        skinDisposable.AddTo(this);
    }

    protected override void OnEnabled() => this.ListenClosestModel<ILeaderboardEntry>().Subscribe(Show).AddToEnabled(this);

    protected override void OnDisabled() => skinDisposable.Disposable = null;

    void Show(ILeaderboardEntry? row)
    {
        skinDisposable.Disposable = null;
        if (row is null) skinData.SetValue(null);
        else if (row.IsPlayer) skinData.SetValue(_playerSkinData.Skin);
        else if (row is ICharacter2DSkin person) skinData.SetValue(person.Character2DSkin);
        else if (row is NoDataLeaderboardEntry) skinData.SetValue(null);
        else
        {
            // Rows are used again: until the answer comes, nobody wears the look of who stood here before.
            skinData.SetValue(ReadSkin(null));
            skinDisposable.Disposable = BackEndManager.Instance.GetPlayerData(row.Key, PlayerSkinDataBackEndUploader.SkinDataKey, -1).Take(1)
                .Subscribe(x => skinData.SetValue(ReadSkin(x)), static _ => { });
        }
    }

    CharacterSkin ReadSkin(string? text)
    {
        var skin = new CharacterSkin();
        _playerSkinData.FillSkinFromSerializableData(skin, ReadRecord(text));
        return skin;
    }

    /// <summary>Reads a look that comes from another player's game; whatever does not fit leads to the default one.</summary>
    static SerializableSkinSavedData? ReadRecord(string? text)
    {
        try
        {
            if (string.IsNullOrEmpty(text)) return null;
            return JsonFileHelper.Deserialize<SerializableSkinSavedData>(text,
                useEngineSerialization: true) is { Skins.Length: <= mostLayers } record ? record : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
