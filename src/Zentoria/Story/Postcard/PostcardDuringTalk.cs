using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.Story.Postcard;

/// <summary>
/// Shows the postcard from the first text about it until the talk is over, so high that the box of the talk does not cover the line
/// to read.
/// </summary>
[Requires(typeof(DialogueDataContainer))]
public sealed class PostcardDuringTalk : Component
{
    const string card = "card";

    [Authored] TalkBook _talks = null!;

    bool isShown;

    protected override void OnStart()
    {
        if (_talks.PlaceOfScene(Object.Scene!.Path) is not { } place) return;
        var data = Get<DialogueDataContainer>()!;
        data.CurrentDialogue.Where(static x => x is not null).Subscribe(node => Show(node!, place.BlockOf(node!)?.Options.Contains(card) == true)).AddTo(this);
        data.OnDialogueFinished.Subscribe(_ => Close()).AddTo(this);
    }

    void Show(DialogueNodeData node, bool isAbout)
    {
        isShown |= isAbout;
        if (isShown) PostcardView.Open();
        if (PostcardView.Instance is { Object.ActiveInHierarchy: true } card) card.MakeRoom(node.NAnswers > 0);
    }

    void Close()
    {
        if (!isShown) return;
        isShown = false;
        PostcardView.Close();
    }
}
