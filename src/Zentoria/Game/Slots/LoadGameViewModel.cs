using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Save.Views;
using Zentoria.World.Skins;

namespace Zentoria.Game.Slots;

/// <summary>What a row tells about a journey.</summary>
public sealed record LoadGameViewModel(
    string Name,
    CharacterSkin Character2DSkin,
    string DurationText,
    string DateText,
    bool DisplayBackground,
    bool DisplayDeleteButton,
    string SaveDirectoryPath)
    : IName, ICharacter2DSkin, IDurationText, IDateText, IDisplayBackground, IDisplayDeleteButton, ISaveDirectoryPath, IIsInteractable
{
    const string namelessJourney = "??";

    public bool IsInteractable => DisplayBackground;

    /// <summary>Reads the slot's own files. The journey being played cannot be loaded or deleted, nor can the last one.</summary>
    public static LoadGameViewModel From(string slot, CharacterNameSavedDataHolder name, GameDurationSavedDataHolder duration, SkinSavedDataHolder skin, int saveCount, Language language)
    {
        var isCurrent = slot == name.GetCurrentSaveDirectory();
        var isUsable = saveCount != 1 && !isCurrent;
        return new LoadGameViewModel(
            name.ReadName(slot, namelessJourney),
            skin.ReadSkin(slot),
            duration.ReadDuration(slot).ToLocalizedString(language),
            SaveStorage.DefaultStorage.GetSaveSlotLastModified(slot).ToLocalizedString(language, "d"),
            isUsable,
            isUsable,
            slot);
    }
}
