using Zentoria.Dictionary.Sentences;

namespace Zentoria.Exams.Ordering.Views;

/// <summary>A slot in one of the two rows, and its block: a place of the sentence, or one of the blocks on offer.</summary>
public sealed class AnswerByBlockElementDataContainer : Component
{
    [Authored] bool _isResult = false;

    readonly ObservableValue<JapaneseSentenceBlock?> _currentBlock = new();
    readonly ObservableValue<bool> _isActive = new();
    readonly ObservableValue<bool> _isBlockInResult = new();
    readonly Subject<Unit> _onInitDone = new();
    AnswerByBlocksDataContainer _data = null!;
    int _index;

    public bool IsResult => _isResult;
    public int BlockIndex { get; private set; } = AnswerByBlocksDataContainer.NoBlockIndex;
    public ReadOnlyValue<JapaneseSentenceBlock?> Block => _currentBlock;
    public ReadOnlyValue<bool> IsActive => _isActive;
    public ReadOnlyValue<bool> IsBlockInResult => _isBlockInResult;
    public Observable<Unit> OnInitDoneObservable => _onInitDone;

    protected override void OnCreated() => (_data, _index) = (GetInParents<AnswerByBlocksDataContainer>()!, Object.SiblingIndex);

    protected override void OnStart()
    {
        if (_isResult) _data.BlocksInResult.Replaced.Where(x => x.Key == _index).Subscribe(x => SetBlock(x.NewValue, forceNotify: false)).AddTo(this);
        _data.OnBlockMoved.Where(x => x.BlockIndex == BlockIndex).Subscribe(x => _isBlockInResult.SetValue(x.IsFromPending)).AddTo(this);
        _data.OnInitDone.Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    public void MoveBlock()
    {
        if (Block.Value is { } block && !block.IsFixed() && IsBlockInResult.Value == _isResult) _data.MoveBlock(BlockIndex, autoComfirmIfNeeded: true);
    }

    public bool IsAtCorrectPosition() => _isResult && Block.Value is { } block && _data.IsResultBlockAtCorrectPosition(block, BlockIndex);

    void Refresh()
    {
        var isInRow = _index < _data.GetNBlocks(_isResult);
        var block = !isInRow ? AnswerByBlocksDataContainer.NoBlockIndex : _isResult ? _data.BlocksInResult[_index] : _data.BlocksPending.Value[_index];
        _isActive.SetValue(isInRow && !IsBlank(_data.GetBlock(block)), forceNotify: true);
        SetBlock(block, forceNotify: true);
        _onInitDone.OnNext(Unit.Default);
    }

    static bool IsBlank(JapaneseSentenceBlock? block) => block is not null && (block.IsNewLine() || block.IsWhiteSpace());

    void SetBlock(int block, bool forceNotify)
    {
        BlockIndex = block;
        _currentBlock.SetValue(_data.GetBlock(block), forceNotify: true);
        _isBlockInResult.SetValue(_data.IsBlockInResult(block), forceNotify);
    }
}
