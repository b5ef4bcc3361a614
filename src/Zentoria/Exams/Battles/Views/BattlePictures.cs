using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Interface.Widgets;
using Zentoria.World.Skins;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Has both sides and the scenery drawn while the curtain is still falling, so that no frame waits for them.</summary>
public sealed class BattlePictures : Component
{
    [Authored] SkinSavedDataHolder _playerSkin = null!;
    [Authored] Image[] _sceneries = [];
    [Authored] IPersonImage[] _players = [];
    [Authored] IPersonImage[] _opponents = [];
    /// <summary>Where cushions lie, both sides kneel.</summary>
    [Authored] Sprite[] _sceneriesWithCushions = [];

    protected override void OnStart() =>
        GetInParents<BattleDataContainer>()!.BattleDataProp.Subscribe(x =>
        {
            if (x is not null) Prepare(x);
        }).AddTo(this);

    void Prepare(BattleData battle)
    {
        var (player, opponent) = (_playerSkin.Skin.ToLook(), battle.NpcData.GetSkin().ToLook());
        if (battle.Scenery is { } scenery)
            foreach (var image in _sceneries) image.Prepare(scenery);
        var posture = _sceneriesWithCushions.Contains(battle.Scenery) ? MapPosture.Kneels : MapPosture.Stands;
        foreach (var figure in _players.Concat(_opponents).OfType<FigureImage>()) figure.Posture = posture;
        foreach (var image in _players) image.Prepare(player);
        foreach (var image in _opponents) image.Prepare(opponent);
    }
}
