using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.Story.Postcard;

/// <summary>Whoever is asked what stands on the postcard has it before their eyes until the talk is over.</summary>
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
        data.CurrentDialogue.Where(node => node is not null && place.BlockOf(node)?.Options.Contains(card) == true).Subscribe(_ => Open()).AddTo(this);
        data.OnDialogueFinished.Subscribe(_ => Close()).AddTo(this);
    }

    void Open()
    {
        if (isShown) return;
        isShown = true;
        PostcardView.Open();
    }

    void Close()
    {
        if (!isShown) return;
        isShown = false;
        PostcardView.Close();
    }
}
