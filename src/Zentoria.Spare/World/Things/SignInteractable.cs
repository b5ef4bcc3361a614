using Zentoria.Interface.Texts;
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Things;

/// <summary>A board or a post with something written on it.</summary>
public sealed class SignInteractable : WorldInteractable
{
    [Authored] DirectionalGameText[] _interactionMessages = [];

    protected override Observable<Unit> Interact() => DialogueManager.Instance!.DisplayTextInfoObservable(_interactionMessages);
}
