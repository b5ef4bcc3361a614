using System.Collections;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Text;
using Zentoria.Interface.TextAnimation;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.Typewriter;

/// <summary>
/// Types a text into the component beside it, page by page. It goes on while the game is paused. Markup of pauses and
/// movements needs a <see cref="TextAnimator"/> on the same object.
/// </summary>
[Requires(typeof(Text))]
public class TextTyper : Component, ITextApplier, IPointerDownHandler
{
    [Authored] bool _instantTyping = false;
    [Authored] float _deltaBewteenTwoCharactersInSec = .05f;
    [Authored] TextTyperAnimation? _animation = null;
    [Authored] bool _preventGoToNextPageIfActionIsInTextArea = false;

    readonly Subject<string?> onStartTyping = new();
    readonly Subject<int> onPageTyped = new();
    readonly Subject<Unit> onFullTextTyped = new();
    readonly ObservableValue<bool> isTyping = new();
    readonly ObservableValue<bool> isTypingPaused = new();
    readonly ObservableValue<string?> textProperty = new();
    ITextTyperAnimation currentAnimation = new DefaultTextTyperAnimation();
    Text? text;
    float currentSpeed = 1;
    long meshUpdateFrame = -2;

    /// <summary>Tells that a page begins; the value is the whole text.</summary>
    public Observable<string?> OnStartTyping => onStartTyping;

    /// <summary>Tells which page, counted from 1, is complete.</summary>
    public Observable<int> OnPageTyped => onPageTyped;

    /// <summary>Tells that the last page is complete; its <see cref="OnPageTyped"/> came before.</summary>
    public Observable<Unit> OnFullTextTyped => onFullTextTyped;

    public ReadOnlyValue<bool> IsTypingProperty => isTyping;
    public ReadOnlyValue<bool> IsTypingPaused => isTypingPaused;
    public virtual ReadOnlyValue<string?> TextProperty => textProperty;
    public bool IsTyping => isTyping.Value;
    public bool IsFullyTyped { get; private set; }
    public bool IsFirstPage => Text.IsFirstPage();
    public bool IsLastPage => Text.IsLastPage();
    public Text Text => text ??= Get<Text>()!;

    /// <summary>Whether typing put all characters back at rest in this frame or the one before.</summary>
    public bool IsMeshUpdated => App.Current.Time.FrameCount - meshUpdateFrame <= 1;

    static double Now => App.Current.Time.UnscaledTime;

    /// <param name="skipAnimation">Each page is shown whole.</param>
    /// <param name="startFromLastPage">For a text that the player comes back to from behind.</param>
    /// <param name="delaySec">Game time before the first character.</param>
    public void Type(string? text, bool skipAnimation = false, bool startFromLastPage = false, float speedMultiplier = 1, float delaySec = 0)
    {
        currentAnimation = _animation == null || TextAnimationOptions.Instance.TextAnimationDisabled.Value ? new DefaultTextTyperAnimation() : _animation;
        currentSpeed = TextSpeedOptions.TextSpeedMultiplier * speedMultiplier;
        Text.Value = text ?? "";
        Text.Page = 1;
        Text.MaxVisibleCharacters = int.MaxValue;
        textProperty.SetValue(text, forceNotify: true);
        if (string.IsNullOrEmpty(text)) FinishPageTyping();
        else if (Object.ActiveInHierarchy) StartTypeRoutine(skipAnimation, startFromLastPage, delaySec);
    }

    public void TypeCurrentText() => Type(Text.Value);

    public void ResetContent()
    {
        Text.Value = "";
        textProperty.SetValue("");
        Text.Page = 1;
        IsFullyTyped = false;
    }

    public void FinishType() => FinishPageTyping();

    /// <summary>Does what a tap does: completes the page or, when it is complete, turns it.</summary>
    public void FinishTypeOrGoToNextPage()
    {
        if (IsFullyTyped) return;
        if (IsTyping || IsLastPage)
        {
            FinishPageTyping();
            return;
        }
        Text.Page++;
        StartTypeRoutine(false, false, 0);
    }

    /// <returns>False on the first page.</returns>
    public bool ReturnToPreviousPage(bool withTyping)
    {
        if (IsFirstPage) return false;
        Text.Page--;
        if (withTyping)
        {
            StartTypeRoutine(false, false, 0);
            return true;
        }
        IsFullyTyped = false;
        onStartTyping.OnNext(textProperty.Value);
        FinishPageTyping();
        return true;
    }

    /// <summary>Finishes or turns the page, unless the press is on a link of a complete page.</summary>
    public virtual void OnPointerDown(PointerEvent e)
    {
        var mayTurnPage = !_preventGoToNextPageIfActionIsInTextArea && Text.Layout.LinkAt(Text.ToLayout(e.Position)).Link.IsEmpty;
        if (IsTyping || mayTurnPage) FinishTypeOrGoToNextPage();
    }

    /// <summary>Types a page again that was cut short by hiding the text.</summary>
    protected override void OnEnabled()
    {
        if (IsTyping) StartTypeRoutine(false, false, 0);
    }

    void StartTypeRoutine(bool skipAnimation, bool startFromLastPage, float delaySec)
    {
        IsFullyTyped = false;
        onStartTyping.OnNext(textProperty.Value);
        StopRoutines();
        StartRoutine(TypeRoutine(skipAnimation, startFromLastPage, delaySec));
    }

    IEnumerator TypeRoutine(bool skipAnimation, bool startFromLastPage, float delaySec)
    {
        isTyping.SetValue(true);
        Text.MaxVisibleCharacters = 0;
        yield return null;
        if (startFromLastPage)
        {
            Text.Page = Text.TotalPages();
            yield return null;
        }
        if (!skipAnimation && !_instantTyping)
        {
            if (delaySec > 0) yield return Wait.Seconds(delaySec);
            if (IsFirstPage && TextAnimationUtils.CountPausesAhead(textProperty.Value!) is var pauses and > 0)
            {
                isTypingPaused.SetValue(true);
                yield return Wait.Seconds(pauses * currentAnimation.PauseDurationSec);
            }
            var page = StartPage();
            while (!page.IsOver(Now))
            {
                page.ShowFrame(Now);
                meshUpdateFrame = App.Current.Time.FrameCount;
                isTypingPaused.SetValue(page.IsPaused);
                yield return null;
                page.Advance(Now);
            }
        }
        FinishPageTyping();
    }

    PageTyping StartPage()
    {
        ShowWholePage();
        isTypingPaused.SetValue(false);
        var pauses = TextAnimationUtils.GetPausePositionsIndexes(textProperty.Value!, -CountDrawnOnEarlierPages());
        return new PageTyping(Text, currentAnimation, _deltaBewteenTwoCharactersInSec / currentSpeed, pauses, Now);
    }

    int CountDrawnOnEarlierPages()
    {
        var layout = Text.Layout;
        var count = 0;
        foreach (ref readonly var character in layout.Characters[..Text.CurrentPageInfo().FirstCharacter])
            if (character.HasInk) count++;
        return count;
    }

    void FinishPageTyping()
    {
        isTypingPaused.SetValue(false);
        isTyping.SetValue(false);
        StopRoutines();
        ShowWholePage();
        onPageTyped.OnNext(Text.CurrentPage());
        var hasNewText = IsTyping;
        if (hasNewText || !IsLastPage) return;
        IsFullyTyped = true;
        onFullTextTyped.OnNext(Unit.Default);
    }

    void ShowWholePage()
    {
        Text.MaxVisibleCharacters = GetMaxVisibleCharacters();
        Text.Layout.Rebuild();
    }

    int GetMaxVisibleCharacters() => Text.HasOnlyOnePage() ? int.MaxValue : Text.CurrentPageInfo().LastCharacter + 1;
}
