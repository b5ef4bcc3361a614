using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>Writes one text at once whenever it appears, so that its links can be chosen like those of a talk.</summary>
[Requires(typeof(TextTyper))]
public sealed class GameTextTyper : Component
{
    [Authored] GameText _gameText = new();

    protected override void OnEnabled() => Get<TextTyper>()!.Type(_gameText, skipAnimation: true);
}
