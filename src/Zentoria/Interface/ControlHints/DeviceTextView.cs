using Zentoria.Input.Schemes;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.ControlHints;

/// <summary>A text that tells what to press, for as long as it is shown: it follows the device in use and the language.</summary>
public sealed class DeviceTextView : BasicText
{
    [Authored] GameText _gameText = new();
    [Authored] PlayerInputVariable _playerInput = null!;

    protected override void OnEnabled()
    {
        Observable.EveryValueChanged(_playerInput, static x => InputTextLibrary.GetDeviceInUse(x.Value)).Subscribe(_ => SetText(_gameText)).AddToEnabled(this);
        _gameText.IsDictionaryDirty.Where(static x => x).Subscribe(_ => SetText(_gameText)).AddToEnabled(this);
    }
}
