using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Ordering;
using Zentoria.Interface.Buttons;

namespace Zentoria.Lessons.Views.Sentences;

/// <summary>One block of a sentence, or a free place for one. A click moves it to the other side.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class SentenceBlockButton : BasicButton
{
    const float freePlaceAlpha = .3f;

    [Authored] Text _text = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    int blockIndex = AnswerByBlocksDataContainer.NoBlockIndex;
    AnswerByBlocksDataContainer? data;

    public int BlockIndex => blockIndex;

    /// <summary>A block may be filled before its row is first seen.</summary>
    AnswerByBlocksDataContainer Data => data ??= GetInParents<AnswerByBlocksDataContainer>()!;

    public void Show(int block, bool isResult)
    {
        blockIndex = block;
        var shown = Data.GetBlock(block);
        var isHere = shown is not null && Data.IsBlockInResult(block) == isResult;
        Get<CanvasGroup>()!.Alpha = isHere ? 1 : freePlaceAlpha;
        Enable(isHere && !shown!.IsFixed());
        _text.Value = shown?.ToDisplayString(_dictionaries, _furiganaSaveData, withFuriganaOverride: null, highlightedWord: null, withLink: false, withColor: false) ?? "";
    }

    protected override void ClickAction() => Data.MoveBlock(blockIndex, autoComfirmIfNeeded: true);
}
