using Zentoria.Toolkit.Triggers;

namespace Zentoria.Save.Player;

public sealed class TriggerAfterCharacterNameChanged : BaseTrigger
{
    [Authored] CharacterNameSavedDataHolder _characterName = null!;
    [Authored] float _delaySec = 0;

    protected override void OnStart() =>
        _characterName.OnNameChanged.Subscribe(_ => Later.Seconds(_delaySec, () => Trigger()).AddTo(this)).AddTo(this);
}
