using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Options;

namespace Zentoria.Japanese.Keyboard;

/// <summary>
/// Stands for a row of kana. Tapping it again steps through the row; holding it or sliding from it opens the popup with
/// the kana around it.
/// </summary>
public sealed class KeyboardKanaKey : KeyboardCharKey, IPointerDownHandler, IPointerUpHandler, IDragHandler, IOverrideNavigationAction
{
    /// <summary>Farther away nothing is chosen.</summary>
    const float pixelMarginForDetection = 500;
    const float delayBeforeShowingOtherKana = .5f;
    const float fastPressDelaySec = .9f;

    [Authored] char _hiragana;
    [Authored] char _katakana;

    bool isKatakana;
    double startPressTime;
    double lastTypeTime = double.NegativeInfinity;
    bool isPressing;
    bool isLongPressToShowMultiKana;
    int typeSequenceIteration;
    bool shouldDisabledOnceSequenceIsCompleted;
    VirtualKeyboardKanaDataContainer kanaModeData = null!;

    public override char Value => isKatakana ? _katakana : _hiragana;

    static double Now => App.Current.Time.Time;

    bool IsInSequence => Now - lastTypeTime <= fastPressDelaySec;

    protected override void OnCreated()
    {
        base.OnCreated();
        kanaModeData = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        kanaModeData.IsKatakana.Subscribe(x =>
        {
            isKatakana = x;
            EndSequence();
            RefreshView();
        }).AddTo(this);
        // A kana of another key in between ends the sequence, else this key would replace it.
        Keyboard.KeyPressed.Where(x => x != this).Subscribe(_ => EndSequence()).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!IsInSequence) EndSequence();
        if (shouldDisabledOnceSequenceIsCompleted && !IsInSequence) DisableAction();
        if (!isPressing || Now - startPressTime < delayBeforeShowingOtherKana) return;
        OpenMultiKana();
        kanaModeData.SelectMultiKanaKeyByIndex(0);
    }

    protected override void OnDisabled()
    {
        if (kanaModeData.IsOpenFor(this)) kanaModeData.FinishMultiKanaInput();
        isPressing = isLongPressToShowMultiKana = false;
        typeSequenceIteration = 0;
        EndSequence();
    }

    /// <summary>The key that typed the last allowed character stays usable until its sequence is over.</summary>
    protected override void DisableAction()
    {
        shouldDisabledOnceSequenceIsCompleted = IsInSequence;
        if (!shouldDisabledOnceSequenceIsCompleted) base.DisableAction();
    }

    protected override void EnableAction()
    {
        shouldDisabledOnceSequenceIsCompleted = false;
        base.EnableAction();
    }

    protected override void KeyAction()
    {
        // The text may have been judged meanwhile.
        var goesOn = IsInSequence && InputData.KeyOfLastChar.Value == this && !InputData.IsAllSelected.Value;
        // Typing may reach the limit and ask this very key to rest.
        lastTypeTime = Now;
        if (goesOn)
        {
            typeSequenceIteration++;
            InputData.ReplaceLastChar(JapaneseKanaKeyboardConstants.GetFastKanaKey(Value, typeSequenceIteration, isKatakana));
        }
        else
        {
            typeSequenceIteration = 0;
            CharPressAction();
        }
        if (JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value) InputData.KeyOfLastChar.SetValue(this);
    }

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable()) return;
        // Touched in time is tapped in time: slow fingers let go of the key much later.
        if (IsInSequence) lastTypeTime = Now;
        startPressTime = Now;
        isPressing = true;
        isLongPressToShowMultiKana = false;
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (!isPressing && !isLongPressToShowMultiKana) return;
        var index = GetSelectionIndexFromScreenPosition(e.Position);
        if (index > 0) OpenMultiKana();
        if (isLongPressToShowMultiKana) kanaModeData.SelectMultiKanaKeyByIndex(index);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        if (isLongPressToShowMultiKana) kanaModeData.FinishMultiKanaInput();
        isPressing = isLongPressToShowMultiKana = false;
    }

    /// <summary>Confirmed by gamepad: the player then moves to a choice.</summary>
    public void OverridenNavigationAction()
    {
        kanaModeData.MultiKanaKeyLongPressed(this);
        isPressing = false;
        kanaModeData.UnSelectMultiKana();
    }

    void OpenMultiKana()
    {
        kanaModeData.MultiKanaKeyLongPressed(this);
        isPressing = false;
        isLongPressToShowMultiKana = true;
    }

    void EndSequence()
    {
        lastTypeTime = double.NegativeInfinity;
        if (InputData.KeyOfLastChar.Value == this) InputData.KeyOfLastChar.SetValue(null);
    }

    int GetSelectionIndexFromScreenPosition(Vector2 position)
    {
        var key = ((RectTransform)Transform).Rect;
        var offset = ((RectTransform)Transform).FromScreen(position) - key.Center;
        if (offset.Length() > pixelMarginForDetection) return VirtualKeyboardKanaDataContainer.NoKanaPressed;
        if (MathF.Abs(offset.X) <= key.Width / 2 && MathF.Abs(offset.Y) <= key.Height / 2) return 0;
        return float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X)) switch
        {
            >= 45 and < 135 => 2,
            >= -135 and < -45 => 4,
            >= -45 and < 45 => 3,
            _ => 1
        };
    }
}
