namespace Zentoria.Japanese.Keyboard;

/// <summary>Shows its object only while the pad has one of the two scripts.</summary>
public sealed class KanaModeRelatedKeyDisplayer : Component
{
    [Authored] bool _isKatakanaKey;

    protected override void OnStart() =>
        GetInParents<VirtualKeyboardKanaDataContainer>()!.IsKatakana.Subscribe(x => Object.Active = x == _isKatakanaKey).AddTo(this);
}
