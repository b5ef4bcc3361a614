using Zentoria.Dictionary.Discoveries;
using Zentoria.Interface.Keyboards;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Views.Typing;

/// <summary>
/// Makes a kana keyboard ready for one answer: empty, of its length and in its script. A small keyboard gets the characters of
/// the answer among others that look like them.
/// </summary>
[Requires(typeof(VirtualKeyboardInputData))]
public class VirtualKanaKeyboardKeysInitialiser : Component
{
    const int wordThresholdForNewKey = 25;
    protected const int InitAdditionalKeys = 2;
    const float smallKanaAlpha = 0.8f;

    [Authored] WordsSavedDataHolder? _saveWordData = null;
    /// <summary>None where all kana can be typed anyway.</summary>
    [Authored] VirtualKeyboard? _limitedKanaKeyboard = null;

    readonly ObservableValue<bool> needsAllKana = new();

    /// <summary>The answer has more characters than the small keyboard has keys.</summary>
    public ReadOnlyValue<bool> NeedsAllKana => needsAllKana;

    /// <summary>
    /// The longest answer decides on the room, or the others could not be finished: わたくし beside わたし. Each finds its keys: にほん beside にっぽん.
    /// </summary>
    public void Init(IReadOnlyCollection<string> answers)
    {
        var word = answers.MaxBy(static x => x.Length)!;
        var keyboard = Get<VirtualKeyboardInputData>()!;
        keyboard.SetValue("", appendCarret: true, fromInputField: false);
        var limit = GetCharLimit(word);
        keyboard.SetCharLimit(limit, showPlaceHolders: limit > 0 && answers.All(x => x.Length == limit));
        GetInChildren<VirtualKeyboardKanaDataContainer>(includeInactive: true)?.SetIsKatakana(word.All(static x => x.IsKatakana()));
        if (_limitedKanaKeyboard is not null) InitKeyboardkeys(_limitedKanaKeyboard, string.Concat(answers));
    }

    /// <summary>0 for none.</summary>
    public static int GetCharLimit(string word) => GameOptions.Instance.HideNumberOfCharactersInputClue.Value ? 0 : word.Length;

    /// <summary>How many characters the player has to tell from those of the answer.</summary>
    public virtual int GetNumberOfOptionalKeys() => _saveWordData!.WordCount / wordThresholdForNewKey + InitAdditionalKeys;

    /// <summary>In the order of their codes, so that no place gives the answer away; empty ones come last.</summary>
    public char[] GetKeysFromAnswer(string answer, int maxKeysNumber, int optionalKeys)
    {
        var own = answer.Distinct().ToArray();
        var others = GetOptionalKeys(answer, _saveWordData!.GetCharKanaUnlocked(), Math.Min(optionalKeys, maxKeysNumber));
        others.Shuffle();
        char[] keys = [.. own.Concat(others).Take(maxKeysNumber).Order()];
        Array.Resize(ref keys, maxKeysNumber);
        return keys;
    }

    /// <summary>Kana that look like those of the answer, then any others, all in its script; never one that nobody could tell from them.</summary>
    public static char[] GetOptionalKeys(string answer, HashSet<char> unlockedKana, int n)
    {
        var isKatakana = answer.FirstOrDefault().IsKatakana();
        var known = unlockedKana.Where(x => x.IsKatakana() == isKatakana && !answer.Contains(x) && !HasTwinIn(answer, x)).ToHashSet();
        var similar = answer.SelectMany(static x => JapaneseConstants.GetRessemblingKana(x, includeDakuten: true, includeSmallKana: false))
            .Where(known.Contains).Distinct().ToList();
        var others = known.Where(x => !x.IsSmallKana() && !similar.Contains(x)).ToList();
        similar.Shuffle();
        others.Shuffle();
        return [.. similar.Concat(others).Take(n)];
    }

    static bool HasTwinIn(string answer, char kana) =>
        JapaneseConstants.ExtremelyRessemblingKanaDictionary.TryGetValue(kana, out var twin) && answer.Contains(twin);

    void InitKeyboardkeys(VirtualKeyboard keyboard, string answer)
    {
        needsAllKana.SetValue(answer.Distinct().Count() > keyboard.NCharKeys);
        var characters = GetKeysFromAnswer(answer, keyboard.NCharKeys, GetNumberOfOptionalKeys());
        foreach (var (key, character) in keyboard.GetKeys().OfType<KeyboardCharKey>().Zip(characters))
        {
            key.SetChar(character);
            key.Enable(character != '\0');
            key.Show(character != '\0');
            key.SetAlpha(character.IsSmallKana() ? smallKanaAlpha : 1);
        }
    }
}
