using System.Globalization;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Options;

namespace Zentoria.Game.Options;

/// <summary>One of the numbers offered for an option, which is also its label.</summary>
public abstract class NumberToggle : ChoiceToggle
{
    [Authored] int _value = 0;
    [Authored] Text? _text = null;

    protected override int Choice => _value;

    protected override void OnStart() => (_text ?? GetInChildren<Text>(includeInactive: true)!).Value = _value.ToString(CultureInfo.InvariantCulture);
}

public sealed class SmartTestWordMaxToggle : NumberToggle
{
    protected override IntOption Option => GameOptions.Instance.TestQuestionNumber;
}

public sealed class WordsToReviewPerDayToggle : NumberToggle
{
    protected override IntOption Option => GameOptions.Instance.NumberOfReviewPerDay;
}
