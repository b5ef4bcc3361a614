using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Typewriter;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Skins;

namespace Zentoria.Exams.Battles.Views;

public sealed class BattleEnemyImageView : Component
{
    protected override void OnEnabled() => GetInParents<BattleDataContainer>()!.BattleDataProp.Subscribe(battle =>
    {
        if (battle is not null) Get<IPersonImage>()!.Look = battle.NpcData.GetSkin().ToLook();
    }).AddToEnabled(this);
}

/// <summary>The player in the clothes of today.</summary>
public sealed class BattlePlayerImageView : Component
{
    [Authored] SkinSavedDataHolder _playerSkin = null!;

    protected override void OnEnabled() => Get<IPersonImage>()!.Look = _playerSkin.Skin.ToLook();
}

public sealed class BattlePlayerNameText : BasicText
{
    [Authored] NPCData _player = null!;
    /// <summary>Names whoever has no name yet.</summary>
    [Authored] GameText _defaultName = new();

    protected override void OnEnabled() => SetText(_player.DisplayName.ToString() is { Length: > 0 } name ? name : _defaultName.ToString());
}

public sealed class BattleEnemyNameText : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<BattleDataContainer>()!.BattleDataProp.Subscribe(x => SetText(x?.NpcData.DisplayName.ToString())).AddToEnabled(this);
}

public sealed class BattleChallengeYouTextView : BasicText
{
    const string key = "Battle/Intro";

    [Authored] GameTextDictionaryVariable _texts = null!;

    protected override void OnEnabled() =>
        SetText(_texts.GetText(key)?.GetText().Replace("#NAME", GetInParents<BattleDataContainer>()!.BattleData?.NpcData.DisplayName.ToString()));
}

[Requires(typeof(Image))]
public sealed class BattleSceneryView : Component
{
    /// <summary>What does not stretch with the window is drawn apart, such as the disc behind either side.</summary>
    [Authored] string _part = "";

    protected override void OnEnabled() => GetInParents<BattleDataContainer>()!.BattleDataProp.Subscribe(battle =>
    {
        if (battle?.Scenery is { } scenery) Get<Image>()!.Sprite = new Sprite(scenery.Path + _part);
    }).AddToEnabled(this);
}

/// <summary>The cloth that is drawn over the world has the colour of the battle.</summary>
[Requires(typeof(Image))]
public sealed class BattleBackgroundView : Component
{
    protected override void OnEnabled() => GetInParents<BattleDataContainer>()!.BattleDataProp.Subscribe(battle =>
    {
        if (battle is not null) Get<Image>()!.Material = battle.BackgroundMaterial;
    }).AddToEnabled(this);
}

/// <summary>What the opponent says before and after the test.</summary>
[Requires(typeof(TextTyper))]
public sealed class BattleEnnemyDialogueView : Component
{
    [Authored] float _introDelay = 0.5f;

    readonly SerialDisposable introduction = new();
    TextTyper typer = null!;
    BattleDataContainer data = null!;

    protected override void OnStart()
    {
        introduction.AddTo(this);
        (typer, data) = (Get<TextTyper>()!, GetInParents<BattleDataContainer>()!);
        data.BattleStateProp.Subscribe(TypeText).AddTo(this);
    }

    /// <summary>An introduction that comes too late is not said any more.</summary>
    public void TypeText(BattleState state)
    {
        introduction.Disposable = null;
        typer.Type(state == BattleState.Introduction ? "" : GetText(state));
        if (state == BattleState.Introduction) introduction.Disposable = Later.Seconds(_introDelay, () => typer.Type(GetText(state)));
    }

    public string GetText(BattleState state) => state switch
    {
        BattleState.Introduction => data.BattleData!.IntroductionText,
        BattleState.EndDialogue => data.HasWon ? data.BattleData!.VictoryText : data.BattleData!.DefeatText,
        _ => "",
    };
}
