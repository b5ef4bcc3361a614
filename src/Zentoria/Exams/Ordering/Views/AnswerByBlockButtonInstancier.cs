namespace Zentoria.Exams.Ordering.Views;

/// <summary>One of the two rows: the blocks on offer, or the places of the sentence. Its slots are used again for every sentence.</summary>
public sealed class AnswerByBlockButtonInstancier : Component
{
    [Authored] Template _template = null!;
    [Authored] bool _isResult = false;

    AnswerByBlocksDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<AnswerByBlocksDataContainer>()!;

    protected override void OnStart()
    {
        Refresh();
        data.OnInitDone.Subscribe(_ => Refresh()).AddTo(this);
        if (!_isResult) data.OnAnswerConfirmed.Subscribe(_ => ShowSlots(0)).AddTo(this);
    }

    void Refresh()
    {
        var count = data.GetNBlocks(_isResult);
        while (Object.Children.Count < count) SceneObject.Instantiate(_template, Object);
        ShowSlots(count);
    }

    void ShowSlots(int count)
    {
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].Active = i < count;
    }
}
