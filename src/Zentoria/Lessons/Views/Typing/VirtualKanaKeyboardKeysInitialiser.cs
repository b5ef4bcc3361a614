using Zentoria.Game.Options;
using Zentoria.Input.VirtualKeyboards;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;

namespace Zentoria.Lessons.Views.Typing;

/// <summary>Makes a kana keyboard ready for one answer: empty, of its length and in its script.</summary>
[Requires(typeof(VirtualKeyboardInputData))]
public sealed class VirtualKanaKeyboardKeysInitialiser : Component
{
    public void Init(string answer)
    {
        var keyboard = Get<VirtualKeyboardInputData>()!;
        keyboard.SetValue("", appendCarret: true, fromInputField: false);
        var hidesLength = GameOptions.Instance.HideNumberOfCharactersInputClue.Value;
        keyboard.SetCharLimit(hidesLength ? 0 : answer.Length, showPlaceHolders: !hidesLength);
        Get<VirtualKeyboardKanaDataContainer>()!.SetIsKatakana(answer.All(static x => x.IsKatakana()));
    }
}
