using Zentoria.Engine.Canvas.Looks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.Exams.Battles;

/// <summary>Somebody who wants to know how good the player's Japanese is. Saves know a battle by its key.</summary>
public sealed class BattleData : DataAsset
{
    /// <summary>The best score of a battle that never had to be fought.</summary>
    public const int DefaultScore = 1000;

    const int highestGroup = 99;

    [Authored] string _key = "";
    [Authored] NPCData _npcData = null!;
    [Authored] int _prefecture = 0;
    /// <summary>None for all of the prefecture.</summary>
    [Authored] int[] _groups = [];
    [Authored] BattleTestConfigData _testConfig = null!;
    [Authored] AssetReferenceAudio? _musicRef = null;
    [Authored] Sprite? _scenery = null;
    [Authored] bool _isOptional = false;
    [Authored] GameText _introductionText = new();
    /// <summary>What is said after a victory, then after a defeat.</summary>
    [Authored] GameText[] _endDialogues = [];

    public string Key { get => _key; init => _key = value; }
    public NPCData NpcData { get => _npcData; init => _npcData = value; }
    public int Prefecture { get => _prefecture; init => _prefecture = value; }
    public int[] Groups { get => _groups; init => _groups = value; }
    public BattleTestConfigData TestConfig { get => _testConfig; init => _testConfig = value; }
    public AssetReferenceAudio? MusicRef { get => _musicRef; init => _musicRef = value; }
    /// <summary>What stands behind both sides.</summary>
    public Sprite? Scenery { get => _scenery; init => _scenery = value; }
    public bool IsOptional { get => _isOptional; init => _isOptional = value; }
    public GameText Introduction { init => _introductionText = value; }
    public GameText[] EndDialogues { init => _endDialogues = value; }

    public string IntroductionText => _introductionText.ToString();
    public string VictoryText => EndText(0);
    public string DefeatText => EndText(1);
    public Material? BackgroundMaterial => _testConfig.BackgroundMaterial;
    public int GroupMax => _groups is [] ? highestGroup : _groups.Max();

    string EndText(int index) => _endDialogues.ElementAtOrDefault(index)?.ToString() ?? "";
}
