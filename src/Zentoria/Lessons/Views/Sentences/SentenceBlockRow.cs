using Zentoria.Exams.Ordering;

namespace Zentoria.Lessons.Views.Sentences;

/// <summary>The blocks on offer, or the sentence made of them. A block that is taken leaves its shade behind.</summary>
public sealed class SentenceBlockRow : Component
{
    [Authored] Template _block = null!;
    [Authored] bool _isResult = false;

    readonly List<SentenceBlockButton> buttons = [];
    AnswerByBlocksDataContainer data = null!;

    protected override void OnCreated()
    {
        data = GetInParents<AnswerByBlocksDataContainer>()!;
        data.OnInitDone.Subscribe(_ => RefreshView()).AddTo(this);
        data.OnBlockMoved.Subscribe(_ => RefreshView()).AddTo(this);
    }

    void RefreshView()
    {
        var count = data.GetNBlocks(_isResult);
        while (buttons.Count < count) buttons.Add(SceneObject.Instantiate(_block, Object).Get<SentenceBlockButton>()!);
        for (var i = 0; i < buttons.Count; i++)
        {
            // A line break takes a place, but shows nothing.
            buttons[i].Object.Active = i < count && data.GetBlock(GetBlock(i))?.IsNewLine() != true;
            if (i < count) buttons[i].Show(GetBlock(i), _isResult);
        }
    }

    int GetBlock(int place) => _isResult ? data.BlocksInResult[place] : data.BlocksPending.Value[place];
}
