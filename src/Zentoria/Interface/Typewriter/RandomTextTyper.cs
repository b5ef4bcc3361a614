using Zentoria.Engine.Canvas;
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
        var (typer, text) = (Get<TextTyper>()!, Get<Text>()!);
        text.Value = Format(text.Value);
        Later.Repeat(_timePeriodSec, _timePeriodSec,
            () => typer.Type(Format(_possibleTexts.PickOneRandomElement() ?? ""), speedMultiplier: _typerSpeedMultiplier)).AddTo(this);
    }

    string Format(string text) => _formatter?.ProcessString(text) ?? text;
}
