using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Places;

/// <summary>A part of the country. Words, lessons and battles carry its number.</summary>
public sealed class PrefectureData : DataAsset
{
    const string prefectureWord = "K00082";

    [Authored] int _index = 0;
    [Authored] GameText _prefectureName = new();
    [Authored] Optional<GameText> _prefectureNameInKana = default;
    [Authored] LocationData _mainLocation = null!;
    [Authored] SpawnPoint _mainLocationSpawnPoint = null!;
    [Authored] bool _visibleInMapList = true;
    /// <summary>Where it lies on a country of 50 by 50, upwards from the lower left corner; 0 keeps it off that map.</summary>
    [Authored] Vector2 _minimapPosition = Vector2.Zero;
    [Authored] Sprite? _mapHighlight = null;
    [Authored] Sprite? _prefectureMap = null;
    [Authored] WordsSavedDataHolder _wordSaveData = null!;
    [Authored] LocationDataList _gameLocations = null!;
    [Authored] JapaneseWordDictionary _dictionary = null!;
    /// <summary>Whether it is only a heading for places that lie in no prefecture.</summary>
    [Authored] bool _isFakePrefecture = false;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    /// <summary>Into how many squares the map of a prefecture is divided.</summary>
    public static Vector2 MapSize => new(32, 32);

    public int Index => _index;
    public bool IsFakePrefecture => _isFakePrefecture;
    public Vector2 MinimapPosition => _minimapPosition;
    public bool IsOnMap => _minimapPosition.X > 0;
    public Sprite? MapHighlight => _mapHighlight;
    public Sprite? PrefectureMap => _prefectureMap;
    public bool HasMap => _prefectureMap is not null;
    public LocationData MainLocation => _mainLocation;
    public SpawnPoint MainLocationSpawnPoint => _mainLocationSpawnPoint;
    public LocationData[]? Locations => _gameLocations.GetLocationsInPrefecture(this);

    public bool IsVisibleInThePrefectureList() => _visibleInMapList;

    public string GetPrefectureNameText(bool withIndex, bool withoutStyle, bool withKanji)
    {
        string text = !withKanji && _prefectureNameInKana.TryGet(out var kana) ? kana : _prefectureName;
        if (!_isFakePrefecture)
        {
            text += GetWord(prefectureWord);
            if (withIndex) text = $"{Index} - {text}";
        }
        return withoutStyle ? text.RemoveAllStyles() : text;
    }

    /// <summary>A word of a name, once the player has met it.</summary>
    internal string? GetWord(string word) => _wordSaveData.IsDiscovered(word) && _dictionary.Get(word) is { } entry
        ? entry.ToDisplayString(_furiganaSaveData.ShouldHaveFurigana(entry), withColor: false)
        : null;
}
