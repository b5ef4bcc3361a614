using Zentoria.Interface.Keyboards;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Minigames.Dartfold;

/// <summary>What the player's typing did.</summary>
public sealed class DartfoldEvents : AppWide<DartfoldEvents>
{
    readonly Subject<(string Typed, string Romanji)> succeeded = new();
    readonly Subject<Unit> failed = new();

    public Observable<(string Typed, string Romanji)> InputSuccededObservable => succeeded;
    public Observable<Unit> InputFailedObservable => failed;

    public void InputSucceded(string typed, string romanji) => succeeded.OnNext((typed, romanji));

    public void InputFailed() => failed.OnNext(Unit.Default);
}

/// <summary>
/// Compares the end of what is typed with every dart in the air. A vowel that finishes nothing is a mistake; consonants may
/// still become something.
/// </summary>
[Requires(typeof(VirtualKeyboardInputData))]
public sealed class DartfoldInputValidator : Component
{
    const string vowels = "aeiou";
    const int longestRest = 3;

    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => Get<VirtualKeyboardInputData>()!.ValueProperty.Quiet(1).Subscribe(CheckInputIntegrity).AddTo(this);

    public void CheckInputIntegrity(string typed)
    {
        var text = typed.Trim().ToLowerInvariant();
        if (text == "" || _events.CurrentState != GameState.Started) return;
        if (!WaitsForMoreThanN(text) && FindAnswered(text) is { } kunai) DartfoldEvents.Instance.InputSucceded(text, kunai.Romanji);
        else if (vowels.Contains(text[^1]))
        {
            DartfoldEvents.Instance.InputFailed();
            _events.NotifyFail();
        }
        else if (text.Length > longestRest) Get<VirtualKeyboardInputData>()!.SetValue(text[1..], appendCarret: true, fromInputField: false);
    }

    /// <summary>The dart that takes most of the last letters: kya is きゃ before it is や.</summary>
    KunaiHandler? FindAnswered(string text) =>
        _currentKunai.Value.Where(x => !x.IsTargeted && x.CountLettersAtEndOf(text) > 0).MaxBy(x => x.CountLettersAtEndOf(text));

    /// <summary>Whether one n may still become な or the like. Two are ん.</summary>
    bool WaitsForMoreThanN(string text) => text.EndsWith('n') && !text.EndsWith("nn", StringComparison.Ordinal)
        && _currentKunai.Value.Any(static x => !x.IsTargeted && x.Romanji is ['n', _, ..]);
}

/// <summary>Answers every dart in the air at once.</summary>
public sealed class DartfoldClearer : TriggerableAction
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] VirtualKeyboardInputData _inputData = null!;

    public override void Trigger(SceneObject? source)
    {
        foreach (var kunai in _currentKunai.Value.Where(static x => !x.IsTargeted).ToArray())
            DartfoldEvents.Instance.InputSucceded(kunai.Romanji, kunai.Romanji);
        _inputData.Reset();
    }
}

/// <summary>An answer stays to be seen until the next letter, which begins a new one.</summary>
[Requires(typeof(VirtualKeyboardInputData))]
public sealed class DartfoldInputReseter : Component
{
    [Authored] MinigameEvents _events = null!;

    VirtualKeyboardInputData input = null!;
    string lastAnswerSuccess = "";

    protected override void OnStart()
    {
        input = Get<VirtualKeyboardInputData>()!;
        _events.GameStateProperty.Where(static x => x == GameState.Init).Subscribe(_ => input.Reset()).AddTo(this);
        DartfoldEvents.Instance.InputFailedObservable.Subscribe(_ => input.Reset()).AddTo(this);
        DartfoldEvents.Instance.InputSuccededObservable.Subscribe(x => lastAnswerSuccess = x.Typed).AddTo(this);
        input.ValueProperty.Where(static x => x == "").Subscribe(_ => lastAnswerSuccess = "").AddTo(this);
        input.ValueProperty.EndOfFrame().Subscribe(RemoveLastAnswer).AddTo(this);
    }

    void RemoveLastAnswer(string typed)
    {
        if (lastAnswerSuccess == "" || typed.Length <= lastAnswerSuccess.Length || !typed.Contains(lastAnswerSuccess)) return;
        var rest = typed[lastAnswerSuccess.Length..];
        lastAnswerSuccess = "";
        input.SetValue(rest, appendCarret: true, fromInputField: false);
    }
}
