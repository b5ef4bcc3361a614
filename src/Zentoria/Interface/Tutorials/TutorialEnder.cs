namespace Zentoria.Interface.Tutorials;

/// <summary>Ends an explanation with the object it belongs to: whoever has gone on without reading it knows by now.</summary>
public sealed class TutorialEnder : Component
{
    [Authored] TutorialData _tutorial = null!;

    protected override void OnDisabled()
    {
        if (TutorialManager.Instance is { } manager && ReferenceEquals(manager.CurrentTutorial.Value, _tutorial)) manager.FinishTutorial(_tutorial);
    }
}
