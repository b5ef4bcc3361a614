using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Typewriter;

/// <summary>Types another of its texts every few seconds.</summary>
[Requires(typeof(TextTyper))]
public sealed class RandomTextTyper : Component
{
    [Authored] float _timePeriodSec = 5;
    [Authored] float _typerSpeedMultiplier = 1;
    [Authored] string[] _possibleTexts = [];

    protected override void OnStart()
    {
        var typer = Get<TextTyper>()!;
        Later.Repeat(_timePeriodSec, _timePeriodSec, () => typer.Type(_possibleTexts.PickOneRandomElement(), speedMultiplier: _typerSpeedMultiplier)).AddTo(this);
    }
}
