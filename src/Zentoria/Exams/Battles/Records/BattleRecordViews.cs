using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Skins;

namespace Zentoria.Exams.Battles.Records;

public sealed class BattleRecordStartBattleButton : BasicButton
{
    protected override void ClickAction() => StartBattle();

    void StartBattle()
    {
        if (GetInParents<BattleRecordDataContainer>()!.BattleData.Value is { } battle) BattleManager.Instance?.StartBattle(battle);
    }
}

/// <summary>Whoever was not beaten yet stays a secret. The last row may have an empty place.</summary>
public sealed class BattleRecordElementDisplayer : Component
{
    [Authored] SceneObject _unlockedContent = null!;
    [Authored] SceneObject _lockedContent = null!;

    protected override void OnCreated()
    {
        var data = GetInParents<BattleRecordDataContainer>()!;
        data.BattleData.CombineLatest(data.BattleSavedData, static (battle, saved) => (HasBattle: battle is not null, IsUnlocked: saved is not null))
            .Subscribe(x => Refresh(x.HasBattle, x.IsUnlocked)).AddTo(this);
    }

    public void Refresh(bool hasBattle, bool isUnlocked)
    {
        ShowLock(hasBattle && !isUnlocked);
        ShowUnlocked(hasBattle && isUnlocked);
    }

    public void ShowLock(bool show) => _lockedContent.Active = show;

    public void ShowUnlocked(bool show) => _unlockedContent.Active = show;
}

public sealed class BattleRecordElementNPCView : Component
{
    [Authored] Text _npcNameText = null!;
    [Authored] PortraitImage _skin = null!;

    protected override void OnCreated() => GetInParents<BattleRecordDataContainer>()!.BattleData.Subscribe(battle =>
    {
        if (battle is null) return;
        _skin.Look = battle.NpcData.GetSkin().ToLook();
        _npcNameText.Value = battle.NpcData.DisplayName.ToString();
    }).AddTo(this);
}

public sealed class BattleRecordElementScoreView : Component
{
    [Authored] Text _scoreText = null!;
    [Authored] BattleRecordElementStarDisplayView[] _starElements = [];

    protected override void OnEnabled() => GetInParents<BattleRecordDataContainer>()!.BattleSavedData.Subscribe(saved =>
    {
        if (saved is null) return;
        _scoreText.Value = saved.BestScore.ToCultureString();
        for (var i = 0; i < _starElements.Length; i++) _starElements[i].Init(i, saved.Stars);
    }).AddToEnabled(this);
}

public sealed class BattleRecordElementStarDisplayView : Component
{
    [Authored] Image _completeStarImage = null!;
    [Authored] Image _notCompleteStarImage = null!;

    public void Init(int index, int nStars)
    {
        _completeStarImage.Enabled = index < nStars;
        _notCompleteStarImage.Enabled = index >= nStars;
    }
}

/// <summary>Golden once all three stars are won.</summary>
public sealed class BattleRecordElementBackgroundColorView : BasicImage
{
    const int allStars = 3;

    [Authored] Material _fullStarMaterial = null!;
    [Authored] Material _notFullStarMaterial = null!;

    protected override void OnEnabled() => GetInParents<BattleRecordDataContainer>()!.BattleSavedData.Subscribe(saved =>
    {
        if (saved is not null) SetMaterial(saved.Stars == allStars ? _fullStarMaterial : _notFullStarMaterial);
    }).AddToEnabled(this);
}

/// <summary>The colour of the battle's own cloth.</summary>
public sealed class BattleRecordElementBorderColorView : BasicImage
{
    [Authored] BattleDataList _gameBattles = null!;

    protected override void OnEnabled() => GetInParents<BattleRecordDataContainer>()!.BattleSavedData.Subscribe(saved =>
    {
        if (saved is not null && _gameBattles.Get(saved.Key)?.BackgroundMaterial is { } material) SetColor(material.Color);
    }).AddToEnabled(this);
}

/// <summary>All stars so far, of those that the battles won could have brought.</summary>
public sealed class BattleRecordCollectedStarsTextView : Component
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleStarIconData _battleIconData = null!;
    [Authored] Text _text = null!;

    protected override void OnCreated() => BattleEvents.Instance.OnBattleFinished.Where(static x => x.Won).Subscribe(_ => Refresh()).AddTo(this);

    protected override void OnEnabled() => Refresh();

    void Refresh()
    {
        var recap = _battleSavedData.GetBattleStarsRecap();
        _text.Value = recap.TotalGoldStars == 0 ? "" : $"{recap.Stars} / {recap.TotalGoldStars} {_battleIconData.GetStarEmojiString()}";
    }
}
