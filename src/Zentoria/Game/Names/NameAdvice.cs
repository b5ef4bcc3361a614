using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Localization;

namespace Zentoria.Game.Names;

/// <summary>Answers a name that is too short or longer than its field, once somebody tries it.</summary>
public sealed class NameAdvice : Component
{
    [Authored] InputField _field = null!;
    [Authored] IntDataHolder _minLength = null!;
    [Authored] Text _words = null!;

    bool IsTooShort => _field.Value.Trim().Length < _minLength.Value;

    protected override void OnEnabled()
    {
        Say("");
        _field.Changed.Where(_ => !IsTooShort).Subscribe(_ => Say("")).AddToEnabled(this);
        _field.EditEnded.Where(static x => x.Trim() != "").Merge(_field.Submitted).Where(_ => IsTooShort)
            .Subscribe(_ => Say(new LocalizedString("Intro/NameTooShort"))).AddToEnabled(this);
        _field.Overfilled.Subscribe(_ => Say(new LocalizedString("Intro/NameTooLong"))).AddToEnabled(this);
    }

    void Say(string words) => _words.Value = words;
}
