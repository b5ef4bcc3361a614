/*
 * Sets a random pick from the authored texts, on a timer or on a direct call.
 */
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

/// <summary>Shows another of its texts every few seconds.</summary>
public sealed class RandomTextSetter : BasicText
{
    [Authored] float _timePeriodSec = 5;
    [Authored] string[] _possibleTexts = [];

    /// <summary>
    /// The period is passed twice, so the first draw too comes only after a full period.
    /// </summary>
    protected override void OnStart() => Later.Repeat(_timePeriodSec, _timePeriodSec, SetRandomText).AddTo(this);

    public void SetRandomText() => SetText(_possibleTexts.PickOneRandomElement());
}
