/*
 * Tells the switching base class whether its secret is found and when it is discovered; what gets
 * switched is left to that base.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Secrets;

public sealed class ObjectSwitcherAccordingToSecretUnlock : CompletionSwitcher
{
    [Authored] SecretData _secret = null!;
    [Authored] SecretsSavedDataHolder _savedData = null!;

    protected override bool IsCompleted => _savedData.IsSecretFound(_secret);

    protected override Observable<Unit> Completion => _savedData.Discovery(_secret);
}
