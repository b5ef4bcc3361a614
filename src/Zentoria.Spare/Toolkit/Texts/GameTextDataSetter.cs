namespace Zentoria.Toolkit.Texts;

[Requires(typeof(GameTextDataContainer))]
public sealed class GameTextDataSetter : Component
{
    [Authored] GameText _gameText = new();

    protected override void OnCreated() => Get<GameTextDataContainer>()!.SetValue(_gameText);
}
