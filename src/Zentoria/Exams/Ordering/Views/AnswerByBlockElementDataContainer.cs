using Zentoria.Dictionary.Sentences;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>A slot in one of the two rows, and its block: a place of the sentence, or one of the blocks on offer.</summary>
public sealed class AnswerByBlockElementDataContainer : Component
{
    [Authored] bool _isResult = false;

    readonly ObservableValue<JapaneseSentenceBlock?> currentBlock = new();
    readonly ObservableValue<bool> isActive = new();
    readonly ObservableValue<bool> isBlockInResult = new();
    readonly Subject<Unit> onInitDone = new();
    AnswerByBlocksDataContainer data = null!;
    int index;

    public bool IsResult => _isResult;
    public int BlockIndex { get; private set; } = AnswerByBlocksDataContainer.NoBlockIndex;
    public ReadOnlyValue<JapaneseSentenceBlock?> Block => currentBlock;
    public ReadOnlyValue<bool> IsActive => isActive;
    public ReadOnlyValue<bool> IsBlockInResult => isBlockInResult;
    public Observable<Unit> OnInitDoneObservable => onInitDone;

    protected override void OnCreated() => (data, index) = (GetInParents<AnswerByBlocksDataContainer>()!, Object.SiblingIndex);

    protected override void OnStart()
    {
        if (_isResult) data.BlocksInResult.Replaced.Where(x => x.Key == index).Subscribe(x => SetBlock(x.NewValue, forceNotify: false)).AddTo(this);
        data.OnBlockMoved.Where(x => x.BlockIndex == BlockIndex).Subscribe(x => isBlockInResult.SetValue(x.IsFromPending)).AddTo(this);
        data.OnInitDone.Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    public void MoveBlock()
    {
        if (Block.Value is { } block && !block.IsFixed() && IsBlockInResult.Value == _isResult) data.MoveBlock(BlockIndex, autoComfirmIfNeeded: true);
    }

    public bool IsAtCorrectPosition() => _isResult && Block.Value is { } block && data.IsResultBlockAtCorrectPosition(block, BlockIndex);

    public bool IsQuoteOpenedBefore() =>
        _isResult && index > 0 && index < data.GetNBlocks(isResult: true) && data.GetBlock(data.BlocksInResult[index - 1])?.IsOpeningQuote() == true;

    void Refresh()
    {
        var isInRow = index < data.GetNBlocks(_isResult);
        var block = !isInRow ? AnswerByBlocksDataContainer.NoBlockIndex : _isResult ? data.BlocksInResult[index] : data.BlocksPending.Value[index];
        isActive.SetValue(isInRow && !IsBlank(data.GetBlock(block)), forceNotify: true);
        SetBlock(block, forceNotify: true);
        onInitDone.OnNext(Unit.Default);
    }

    static bool IsBlank(JapaneseSentenceBlock? block) => block is not null && (block.IsNewLine() || block.IsWhiteSpace());

    void SetBlock(int block, bool forceNotify)
    {
        BlockIndex = block;
        currentBlock.SetValue(data.GetBlock(block), forceNotify: true);
        isBlockInResult.SetValue(data.IsBlockInResult(block), forceNotify);
    }
}
