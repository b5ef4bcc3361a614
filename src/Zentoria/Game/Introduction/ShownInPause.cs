using Zentoria.Interface.Animators;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Game.Introduction;

/// <summary>Appears when the speaker pauses, or with the whole text for those who do not wait.</summary>
[Requires(typeof(BasicAnimator))]
public sealed class ShownInPause : Component
{
    [Authored] TextTyper _typer = null!;

    protected override void OnEnabled() => Observable.Merge(_typer.IsTypingPaused.Changes.Where(static x => x).AsUnitObservable(), _typer.OnFullTextTyped)
        .Take(1).Subscribe(_ => Get<BasicAnimator>()!.Animate()).AddToEnabled(this);
}
