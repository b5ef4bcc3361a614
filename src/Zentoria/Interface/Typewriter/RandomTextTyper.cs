using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Typewriter;

/// <summary>Types another of its texts every few seconds.</summary>
[Requires(typeof(TextTyper))]
public sealed class RandomTextTyper : Component
{
    [Authored] float _timePeriodSec = 5;
    [Authored] float _typerSpeedMultiplier = 1;
    [Authored] string[] _possibleTexts = [];
    [Authored] TextFormatter? _formatter = null;

    protected override void OnStart()
    {
        var typer = Get<TextTyper>()!;
        Later.Repeat(0, _timePeriodSec, Type).AddTo(this);

        void Type()
        {
            var text = _possibleTexts.PickOneRandomElement() ?? "";
            typer.Type(_formatter?.ProcessString(text) ?? text, speedMultiplier: _typerSpeedMultiplier);
        }
    }
}
