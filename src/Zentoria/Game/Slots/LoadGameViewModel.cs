using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.Texts;
using Zentoria.Online.Accounts;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Skins;

namespace Zentoria.Game.Slots;

/// <summary>A model that knows whether its journey is kept in the cloud, too.</summary>
public interface IDisplayCloudIndicator { bool DisplayCloudIndicator { get; } }

public sealed class DisplayCloudIndicatorView : BaseReactiveDisplayerView<IDisplayCloudIndicator>
{
    protected override bool ShouldDisplay(IDisplayCloudIndicator model) => model.DisplayCloudIndicator;
}

public interface IPlaceText { string? PlaceText { get; } }

public sealed class PlaceTextView : BaseReactiveTextView<IPlaceText>
{
    protected override string? GetText(IPlaceText model) => model.PlaceText;
}

public interface IWordCountText { string? WordCountText { get; } }

public sealed class WordCountTextView : BaseReactiveTextView<IWordCountText>
{
    protected override string? GetText(IWordCountText model) => model.WordCountText;
}

/// <summary>What a row tells about a journey.</summary>
/// <param name="Email">The address of its account, partly hidden from whoever looks over the player's shoulder.</param>
public sealed record LoadGameViewModel(
    string Name,
    string ScoreText,
    CharacterSkin Character2DSkin,
    string DurationText,
    string DateText,
    bool DisplayBackground,
    bool DisplayDeleteButton,
    bool DisplayCloudIndicator,
    string? Email,
    string SaveDirectoryPath)
    : IName, IScoreText, ISaveDirectoryPath, ICharacter2DSkin, IEmail, IDurationText, IDateText, IDisplayBackground, IDisplayDeleteButton,
        IDisplayCloudIndicator, IIsInteractable,
        IPlaceText, IWordCountText
{
    const string namelessJourney = "??";

    public string? PlaceText { get; init; }
    public string? WordCountText { get; init; }
    public bool IsInteractable => DisplayBackground;

    /// <summary>Reads the slot's own files. The journey being played cannot be loaded or deleted, nor can the last one.</summary>
    public static LoadGameViewModel From(string slot, CharacterNameSavedDataHolder name, BattleSavedDataHolder battles, GameDurationSavedDataHolder duration,
        SkinSavedDataHolder skin, BackEndCredentialSaveDataHolder account, int saveCount, Language language)
    {
        var isCurrent = slot == name.GetCurrentSaveDirectory();
        var isUsable = saveCount != 1 && !isCurrent;
        var played = SaveStorage.DefaultStorage.GetSaveSlotLastModified(slot);
        return new LoadGameViewModel(
            name.ReadName(slot, namelessJourney),
            $"{battles.ReadTotalScore(slot)} {SpriteUtils.GetSprite("Star")}",
            skin.ReadSkin(slot),
            duration.ReadDuration(slot).ToLocalizedString(language),
            // A clock that was ahead leaves no day that could be right.
            played.Year > DateTime.MinValue.Year ? played.ToLocalizedString(language, "d") : "",
            isUsable,
            isUsable,
            Utils.IsCloudSaveImplemented && account.ReadIsAccountLinked(slot),
            Utils.IsCloudSaveImplemented ? Utils.PartiallyHideEmail(account.ReadEmail(slot)) : "",
            slot);
    }
}
