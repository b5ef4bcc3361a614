using SkiaSharp;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Game.Places;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Map;

/// <summary>Lists the prefectures by number, with a lock on those where the player has never been.</summary>
[Requires(typeof(RecyclingList))]
public sealed class PrefectureListView : Component
{
    const float tooltipOffset = 25;

    [Authored] PrefectureDataList _gamePrefectures = null!;
    [Authored] LocationSaveDataHolder _locationsSavedData = null!;
    [Authored] PrefectureDataReactiveDataHolder _selectedPrefecture = null!;
    [Authored] PrefectureDataReactiveDataHolder _currentPrefecture = null!;
    [Authored] LocationDataReactiveDataHolder _selectedLocation = null!;
    [Authored] LocationDataReactiveDataHolder _currentLocation = null!;
    [Authored] GameText _unlockableText = new();
    [Authored] TooltipBlueprint _tooltip = null!;

    PrefectureData[] prefectureListSorted = [];

    public RecyclingList RecyclingList { get; private set; } = null!;

    protected override void OnCreated()
    {
        RecyclingList = Get<RecyclingList>()!;
        RecyclingList.ItemCallback = PopulateItems;
    }

    protected override void OnEnabled()
    {
        prefectureListSorted = [.. _gamePrefectures.Value.Where(IsListed).OrderBy(static x => x.Index)];
        RecyclingList.RowCount = prefectureListSorted.Length;
        _selectedPrefecture.Property.Subscribe(_ => RefreshList()).AddToEnabled(this);
    }

    /// <summary>What is no part of the country is a secret until one has been there.</summary>
    bool IsListed(PrefectureData prefecture) =>
        prefecture.IsVisibleInThePrefectureList() && (!prefecture.IsFakePrefecture || _locationsSavedData.IsPrefectureFound(prefecture));

    /// <summary>Fills the rows anew and leaves the list at the row just chosen.</summary>
    public void RefreshList() => RecyclingList.Refresh();

    public void PopulateItems(RecyclingListItem item, int rowIndex)
    {
        var prefecture = prefectureListSorted[rowIndex];
        item.Object.Name = $"Prefecture {prefecture.Index}";
        item.Get<ModelContainer>()!.SetValue(GenerateViewModel(prefecture));
    }

    public int GetRowIndex(PrefectureData? prefecture) => Array.IndexOf(prefectureListSorted, prefecture);

    public PrefectureMapListElementViewModel GenerateViewModel(PrefectureData prefecture)
    {
        var isUnlocked = _locationsSavedData.IsPrefectureFound(prefecture);
        return new PrefectureMapListElementViewModel(
            isUnlocked
                ? prefecture.GetPrefectureNameText(withIndex: true, withoutStyle: true, withKanji: true)
                : $"{prefecture.Index} - " + SpriteUtils.GetSprite("lock", SKColors.Black),
            GetPrefectureButtonAction(prefecture, !isUnlocked),
            _selectedPrefecture.Value == prefecture,
            _currentPrefecture.Value == prefecture,
            isUnlocked);
    }

    public Action GetPrefectureButtonAction(PrefectureData prefecture, bool isLocked) => isLocked ? DisplayUnlockableTooltip : () => Select(prefecture);

    public void DisplayUnlockableTooltip() =>
        TooltipManager.Instance!.Create(_tooltip).SetText(_unlockableText).SetVerticalOffset(tooltipOffset).Show();

    void Select(PrefectureData prefecture)
    {
        _selectedPrefecture.SetValue(prefecture);
        _selectedLocation.SetValue(
            _currentLocation.Value is { } here && here.Prefecture == prefecture ? here
            : prefecture.GetDefaultLocation(_locationsSavedData));
    }
}
