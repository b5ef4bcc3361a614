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
    /// <summary>The key's own, and any that nobody looks for there, such as ん on わ.</summary>
    [Authored] int[] _choices = [0];

    protected override void OnEnabled()
    {
        var key = GetInParents<KeyboardCharKey>()!;
        GetInParents<VirtualKeyboardKanaDataContainer>()!.IsKatakana
            .Subscribe(isKatakana => SetText(SoundOf([.. _choices.Select(x => JapaneseKanaKeyboardConstants.GetKana(key.Value, x, isKatakana))])))
            .AddToEnabled(this);
    }

    string SoundOf(char[] kana) =>
        GameOptions.Instance.HideRomajiIndicationsForKana.Value || _words.IsEverySignFamiliar(new string(kana)) ? ""
            : string.Join("  ", kana.Select(static x => Kana.FromString(x).GetRomanji()));
}
