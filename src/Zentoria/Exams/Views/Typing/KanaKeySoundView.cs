using Zentoria.Dictionary.Discoveries;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views.Typing;

/// <summary>How the kana on a key sounds, in Latin letters, until the player knows it.</summary>
public sealed class KanaKeySoundView : BasicText
{
    [Authored] WordsSavedDataHolder _words = null!;

    protected override void OnEnabled()
    {
        var key = GetInParents<KeyboardCharKey>()!;
        GetInParents<VirtualKeyboardKanaDataContainer>()!.IsKatakana.Subscribe(_ => SetText(SoundOf(key.Value.ToString()))).AddToEnabled(this);
    }

    string SoundOf(string kana) =>
        GameOptions.Instance.HideRomajiIndicationsForKana.Value || _words.IsEverySignFamiliar(kana) ? "" : new Kana(kana).GetRomanji();
}
