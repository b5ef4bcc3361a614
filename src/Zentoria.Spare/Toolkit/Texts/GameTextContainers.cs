namespace Zentoria.Toolkit.Texts;

[Requires(typeof(GameTextDataContainer))]
public sealed class GameTextDataSetter : Component
{
    [Authored] GameText _gameText = new();

    protected override void OnCreated() => Get<GameTextDataContainer>()!.SetValue(_gameText);
}

public sealed class ObjectEnablerAccordingToStringData : Component
{
    protected override void OnStart() =>
        GetInParents<ReactiveStringDataContainer>()!.Property.Subscribe(x => Object.Active = !string.IsNullOrEmpty(x)).AddTo(this);
}
