using Zentoria.Dictionary.Sentences;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Ordering;

/// <summary>
/// A sentence that the player puts together from shuffled blocks. A block is known by its place in the shuffled row; it goes to
/// the first free place of the sentence, or back. Fixed blocks stand where they belong, decoys belong nowhere.
/// </summary>
public sealed class AnswerByBlocksDataContainer : Component
{
    /// <summary>No block, or a free place.</summary>
    public const int NoBlockIndex = -1;

    /// <summary>海|海 is in order however it is shuffled.</summary>
    const int mostShuffles = 20;

    [Authored] bool _fireCompleteAuto = false;
    [Authored] bool _preventFireAutoIfFail = false;
    /// <summary>The blocks of a wrong sentence can still be moved.</summary>
    [Authored] bool _staysOpenIfWrong = false;

    readonly ObservableDictionary<int, int> blocksInResult = new();
    readonly ObservableValue<int[]> blocksPending = new([]);
    readonly ObservableValue<bool> onAllBlocksInResult = new();
    readonly Subject<Unit> onInitDone = new();
    readonly Subject<(bool IsCorrect, bool DidntKnow)> onAnswerConfirmed = new();
    readonly Subject<MovedBlockInfo> onBlockMoved = new();
    readonly Subject<(JapaneseSentence Sentence, bool IsCorrect)> onCompleted = new();
    JapaneseSentenceBlock[] blocks = [];
    List<JapaneseSentenceBlock> originalBlocks = [];
    Predicate<string> judge = static _ => false;

    public JapaneseSentence? OriginalSentence { get; private set; }
    /// <summary>The block at each place of the sentence.</summary>
    public ObservableDictionary<int, int> BlocksInResult => blocksInResult;
    /// <summary>Every block that can be moved, also while it is in the sentence.</summary>
    public ReadOnlyValue<int[]> BlocksPending => blocksPending;
    public ReadOnlyValue<bool> OnAllBlocksInResult => onAllBlocksInResult;
    public Observable<Unit> OnInitDone => onInitDone;
    public Observable<(bool IsCorrect, bool DidntKnow)> OnAnswerConfirmed => onAnswerConfirmed;
    public Observable<MovedBlockInfo> OnBlockMoved => onBlockMoved;
    public Observable<(JapaneseSentence Sentence, bool IsCorrect)> OnCompleted => onCompleted;
    public bool FireCompleteAuto => _fireCompleteAuto;
    public bool PreventFireAutoIfFail => _preventFireAutoIfFail;
    public bool StaysOpenIfWrong => _staysOpenIfWrong;
    public bool AlwaysFireAuto => _fireCompleteAuto && !_preventFireAutoIfFail;

    /// <param name="judge">Any natural order is right, unless this knows better.</param>
    public void Init(JapaneseSentence sentence, Predicate<string>? judge = null)
    {
        OriginalSentence = sentence;
        this.judge = judge ?? sentence.CanBeSaidAs;
        originalBlocks = [.. sentence.GetBlocks().Where(static x => !x.IsWhiteSpace())];
        blocks = [.. originalBlocks];
        var attempts = mostShuffles;
        do blocks.Shuffle(); while (IsInOrder() && --attempts > 0);
        blocksInResult.Clear();
        for (var i = 0; i < blocks.Length; i++)
            if (!blocks[i].IsParasite()) blocksInResult.Add(originalBlocks.IndexOf(blocks[i]), blocks[i].IsFixed() ? i : NoBlockIndex);
        blocksPending.SetValue([.. Enumerable.Range(0, blocks.Length).Where(x => !blocks[x].IsFixed())]);
        onInitDone.OnNext(Unit.Default);
        onAllBlocksInResult.SetValue(false);
    }

    public void MoveBlock(int blockIndex, bool autoComfirmIfNeeded)
    {
        var isFromPending = !IsBlockInResult(blockIndex);
        var place = isFromPending ? AddBlockInResult(blockIndex) : RemoveBlockFromResult(blockIndex);
        onAllBlocksInResult.SetValue(AreAllBlocksInResult());
        if (isFromPending && autoComfirmIfNeeded && AreAllBlocksInResult() && !GameOptions.Instance.ManualValidationForSentenceBlock.Value) ConfirmAnswer();
        if (place >= 0) onBlockMoved.OnNext(new MovedBlockInfo(place, GetPendingIndex(blockIndex), blockIndex, isFromPending));
    }

    public void ConfirmAnswer() => ConfirmAnswer(IsResultCorrect(), didntKnow: false);

    public void ConfirmAnswer(bool isCorrect, bool didntKnow)
    {
        onAnswerConfirmed.OnNext((isCorrect, didntKnow));
        if (_fireCompleteAuto && (isCorrect || !_preventFireAutoIfFail)) onCompleted.OnNext((OriginalSentence!, isCorrect));
    }

    public void TriggerCompleteManually() => onCompleted.OnNext((OriginalSentence!, IsResultCorrect()));

    public void Retry() => ResetBlocks(isInit: true);

    /// <param name="isInit">The views start over as well.</param>
    public void ResetBlocks(bool isInit)
    {
        foreach (var block in blocksInResult.Values.Where(x => x != NoBlockIndex && !blocks[x].IsFixed()).ToArray())
            MoveBlock(block, autoComfirmIfNeeded: true);
        if (isInit) onInitDone.OnNext(Unit.Default);
    }

    /// <summary>Shows how it would have been right.</summary>
    public void DontKnowAnswer()
    {
        ResetBlocks(isInit: false);
        foreach (var block in originalBlocks.Select(GetIndexInPending).Where(static x => x >= 0)) MoveBlock(block, autoComfirmIfNeeded: false);
        ConfirmAnswer(isCorrect: false, didntKnow: true);
    }

    /// <summary>Blocks with the same text may change places.</summary>
    public bool IsResultCorrect() => judge(GetCurrentAnswer());

    public string GetCurrentAnswer() =>
        string.Concat(blocksInResult.Where(static x => x.Value != NoBlockIndex).OrderBy(static x => x.Key).Select(x => blocks[x.Value].ToWordString()));

    public bool AreAllBlocksInResult() => blocksInResult.Count > 0 && !blocksInResult.Values.Contains(NoBlockIndex);

    public bool IsBlockInResult(int blockIndex) => GetBlockPositionInBuildingSentence(blockIndex) >= 0;

    public JapaneseSentenceBlock? GetBlock(int blockIndex) => blocks.ElementAtOrDefault(blockIndex);

    public int GetNBlocks(bool isResult) => isResult ? blocksInResult.Count : blocksPending.Value.Length;

    public bool IsResultBlockAtCorrectPosition(JapaneseSentenceBlock block, int blockIndex) =>
        originalBlocks.ElementAtOrDefault(GetBlockPositionInBuildingSentence(blockIndex)) is { } right && right.ToWordString() == block.ToWordString();

    public int AddBlockInResult(int blockIndex)
    {
        var place = GetFirstEmptyPositionInResult();
        if (place >= 0) blocksInResult[place] = blockIndex;
        return place;
    }

    public int RemoveBlockFromResult(int blockIndex)
    {
        var place = GetBlockPositionInBuildingSentence(blockIndex);
        if (place >= 0) blocksInResult[place] = NoBlockIndex;
        return place;
    }

    public int GetFirstEmptyPositionInResult() =>
        blocksInResult.Where(static x => x.Value == NoBlockIndex).Select(static x => x.Key).DefaultIfEmpty(NoBlockIndex).Min();

    public int GetPendingIndex(int blockIndex) => Array.IndexOf(blocksPending.Value, blockIndex);

    /// <summary>None for a block that the player need not move.</summary>
    public int GetIndexInPending(JapaneseSentenceBlock block) => block.IsFixed() || block.IsParasite() ? NoBlockIndex : Array.IndexOf(blocks, block);

    public int GetBlockPositionInBuildingSentence(int blockIndex)
    {
        if (blockIndex >= 0)
            foreach (var (place, block) in blocksInResult)
                if (block == blockIndex) return place;
        return NoBlockIndex;
    }

    /// <summary>Whoever lays the blocks as they are offered would be right. One block alone is no order.</summary>
    bool IsInOrder()
    {
        var right = originalBlocks.Where(static x => x.IsMovable()).Select(static x => x.ToWordString()).ToArray();
        return right.Length > 1 && blocks.Where(static x => !x.IsFixed()).Take(right.Length).Select(static x => x.ToWordString()).SequenceEqual(right);
    }
}
