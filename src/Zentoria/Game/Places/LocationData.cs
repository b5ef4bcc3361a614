using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Battles;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Features;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tutorials;
using Zentoria.Minigames;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Achievements;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Places;

/// <summary>A place one can walk in, with the rooms that belong to it and all there is to do. Saves know it by its key.</summary>
public sealed class LocationData : DataAsset, ISpawnPoint
{
    const string townWord = "K00076", districtWord = "K01051";
    const int border = 1;

    [Authored] string _key = "";
    [Authored] PrefectureData _prefecture = null!;
    [Authored] GameText _name = new();
    /// <summary>How it is written before the word for town or district, and the word that takes its place once it is learnt.</summary>
    [Authored] string _nameInKana = "", _nameAsWord = "";
    [Authored] int _indexInPrefecture = 0;
    [Authored] bool _isTown = false;
    [Authored] bool _isDistrict = false;
    /// <summary>Its scene, or none while nobody can go there yet.</summary>
    [Authored] SceneReferenceHolder? _scene = null;
    [Authored] SpawnPoint? _defaultSpawnPoint = null;
    /// <summary>The marker's upper left corner in squares of the prefecture's map, downwards.</summary>
    [Authored] Vector2 _mapPosition = Vector2.Zero;
    /// <summary>The marker's side in squares of the prefecture's map; 0 keeps it off the map.</summary>
    [Authored] int _sizeOnMap = 1;
    [Authored] bool _hasBorderOnMap = true;
    [Authored] Quest[]? _quests = null;
    [Authored] BattleData[]? _battles = null;
    [Authored] LessonData[]? _lessons = null;
    [Authored] FeatureData[]? _features = null;
    [Authored] MinigameData[]? _minigames = null;
    [Authored] LeaderboardData[]? _racingPuzzle = null;
    [Authored] AchievementData[]? _notOptionalAchievements = null;
    [Authored] TutorialData[]? _tutorials = null;
    [Authored] HankoData[]? _hankos = null;
    [Authored] Optional<int> _overridePrefectureIndex = default;
    [Authored] Optional<SceneReferenceHolder[]> _otherRelatedScenes = default;

    public string Key => _key;
    public PrefectureData Prefecture => _prefecture;
    public int PrefectureIndex => _overridePrefectureIndex.TryGet(out var index) ? index : _prefecture.Index;

    /// <summary>Its rank in the prefecture. Where the main place is not found yet, the found one of the lowest rank stands for the prefecture.</summary>
    public int IndexInPrefecture => _indexInPrefecture;
    public int SpawnPointValue => _defaultSpawnPoint?.SpawnPointValue ?? SpawnPointVariable.NoValue;
    public bool IsTown => _isTown;
    public bool IsDistrict => _isDistrict;
    public bool VisibleOnMap => _sizeOnMap > 0;
    public int RealSizeOnMap => _hasBorderOnMap ? _sizeOnMap + 2 * border : _sizeOnMap;
    public bool IsInDevelopment => _scene is null;
    public Quest[] Quests => _quests ?? [];
    public BattleData[] Battles => _battles ?? [];
    public LessonData[] Lessons => _lessons ?? [];
    public FeatureData[] Features => _features ?? [];
    public MinigameData[] Minigames => _minigames ?? [];
    public LeaderboardData[] RacingPuzzles => _racingPuzzle ?? [];
    public AchievementData[] AchievementsNotOptional => _notOptionalAchievements ?? [];
    public TutorialData[] Tutorials => _tutorials ?? [];
    public HankoData[] Hankos => _hankos ?? [];

    /// <param name="allowSuffix">Towns and districts are called so once the player knows the word for it.</param>
    public string GetLocationName(bool allowSuffix)
    {
        if (allowSuffix && GetSuffix() is { } suffix) return (_prefecture.GetWord(_nameAsWord) ?? _nameInKana) + suffix;
        return _name.ToString().RemoveAllColors().RemoveAllStyles();
    }

    /// <summary>The marker in squares of the prefecture's map, upwards from its lower left corner.</summary>
    public Rect GetMapIndicatorPixelRect() =>
        new(_mapPosition.X, PrefectureData.MapSize.Y - _mapPosition.Y - RealSizeOnMap, RealSizeOnMap, RealSizeOnMap);

    public bool IsRelatatedToScene(string sceneTag) => GetRelatedScenes()?.Any(x => x.Tag == sceneTag) ?? false;

    public SceneReferenceHolder? GetMainScene() => _scene;

    public SceneReferenceHolder[]? GetRelatedScenes() =>
        _scene is null ? null : _otherRelatedScenes.TryGet(out var others) ? [_scene, .. others] : [_scene];

    /// <summary>How far on the way its first words are taught; -1 for places without lessons on the way.</summary>
    public int GetIndexOrderInGame()
    {
        var onTheWay = Lessons.OfType<IPrefectureAndGroup>().ToArray();
        var words = onTheWay.Where(static x => x is WordLessonData).ToArray();
        return (words.Length > 0 ? words : onTheWay).Select(static x => x.GetProgressIndex()).DefaultIfEmpty(-1).Min();
    }

    string? GetSuffix() => (_isTown ? _prefecture.GetWord(townWord) : null) ?? (_isDistrict ? _prefecture.GetWord(districtWord) : null);
}
