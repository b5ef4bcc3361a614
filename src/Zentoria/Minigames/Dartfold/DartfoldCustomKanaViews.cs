using Zentoria.Interface.Buttons;
using Zentoria.Japanese.Model;

namespace Zentoria.Minigames.Dartfold;

/// <summary>Takes the kana of its cell into the player's own mix, or out of it.</summary>
public sealed class DartfoldCustomKanaSelectionButton : BasicButton
{
    [Authored] DartfoldCustomKanaPool _pool = null!;

    protected override void ClickAction()
    {
        if (GetInParents<KanaDataContainer>()!.Value is { Value: not "" } kana) _pool.Toggle(kana.Value);
    }
}

public sealed class DartfoldCustomKanaSelectedEffectView : Component
{
    [Authored] SceneObject _selectedEffect = null!;
    [Authored] DartfoldCustomKanaPool _pool = null!;

    protected override void OnStart() =>
        GetInParents<KanaDataContainer>()!.Property.CombineLatest(_pool.KanaCollection.CountValue, static (kana, _) => kana).EndOfFrame()
        .Subscribe(x => _selectedEffect.Active = x is not null && _pool.KanaCollection.Contains(x.Value)).AddTo(this);
}

public sealed class NinjaCustomKanaSelectAllButton : BasicButton
{
    [Authored] DartfoldCustomKanaPool _pool = null!;

    protected override void ClickAction() => _pool.AddAll(GetInParents<ReactiveBoolDataContainer>()!.Value);
}

public sealed class NinjaCustomKanaUnselectAllButton : BasicButton
{
    [Authored] DartfoldCustomKanaPool _pool = null!;

    protected override void ClickAction() => _pool.Clear(GetInParents<ReactiveBoolDataContainer>()!.Value);
}
