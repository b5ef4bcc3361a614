using System.Collections;
using Zentoria.Interface.Buttons;

namespace Zentoria.Minigames.Quillrun;

/// <summary>Solves the board for developers, a success a frame.</summary>
public sealed class QuillrunCheatButton : BasicButton
{
    Routine? solving;

    protected override void ClickAction()
    {
        solving?.Stop();
        solving = StartRoutine(Solve());
    }

    IEnumerator Solve()
    {
        var board = GetInParents<NextStepValidator>()!;
        for (var left = board.SuccessNeeded - board.CurrentSuccess; left > 0; left--)
        {
            QuillrunEvents.Instance.NotifySuccess(new EmptyNote(), Vector3.Zero);
            yield return null;
        }
    }
}
