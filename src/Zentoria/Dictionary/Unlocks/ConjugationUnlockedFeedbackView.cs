using SkiaSharp;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Toasts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Unlocks;

/// <summary>Says which form the player has learnt.</summary>
public sealed class ConjugationUnlockedFeedbackView : Component
{
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] ConjugationSaveDataHolder _savedData = null!;
    [Authored] GameSound? _featureUnlockedSound = null;
    [Authored] SKColor _color = SKColors.Black;
    [Authored] GameText _singleConjugationTextUnlocked = new();
    [Authored] GameText _multipleConjugationTextUnlocked = new();

    protected override void OnStart() => _savedData.OnUnlocked.BatchPerFrame().Subscribe(ShowFeedback).AddTo(this);

    void ShowFeedback(IReadOnlyList<UnlockableConjugationForm> forms)
    {
        if (forms.Count > 0)
            MicroMessageManager.Instance?.Create(_microMessage).SetText(GetText(forms)).SetTextColor(_color).SetSound(_featureUnlockedSound).Show();
    }

    string GetText(IReadOnlyList<UnlockableConjugationForm> forms) => forms is [var only] ? ReturnSingleFormText(only) : _multipleConjugationTextUnlocked;

    string ReturnSingleFormText(UnlockableConjugationForm form) =>
        $"{_singleConjugationTextUnlocked}<br>{form.FullText.WithStyle(TextStyle.Conjugation)} ({form.ConjugableType.Name})";
}
