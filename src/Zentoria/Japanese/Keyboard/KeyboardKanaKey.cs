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
    const float PixelMarginForDetection = 500;
    const float DelayBeforeShowingOtherKana = .5f;
    const float FastPressDelaySec = .9f;

    [Authored] char _hiragana;
    [Authored] char _katakana;

    bool _isKatakana;
    double _startPressTime;
    double _lastTypeTime = double.NegativeInfinity;
    bool _isPressing;
    bool _isLongPressToShowMultiKana;
    int _typeSequenceIteration;
    bool _shouldDisabledOnceSequenceIsCompleted;
    VirtualKeyboardKanaDataContainer _kanaModeData = null!;

    public override char Value => _isKatakana ? _katakana : _hiragana;

    static double Now => App.Current.Time.Time;

    bool IsInSequence => Now - _lastTypeTime <= FastPressDelaySec;

    protected override void OnCreated()
    {
        base.OnCreated();
        _kanaModeData = GetInParents<VirtualKeyboardKanaDataContainer>()!;
        _kanaModeData.IsKatakana.Subscribe(x =>
        {
            _isKatakana = x;
            RefreshView();
        }).AddTo(this);
        // A kana of another key in between ends the sequence, else this key would replace it.
        Keyboard.KeyPressed.Where(x => x != this).Subscribe(_ => EndSequence()).AddTo(this);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_shouldDisabledOnceSequenceIsCompleted && !IsInSequence) DisableAction();
        if (!_isPressing || Now - _startPressTime < DelayBeforeShowingOtherKana) return;
        OpenMultiKana();
        _kanaModeData.SelectMultiKanaKeyByIndex(0);
    }

    protected override void OnDisabled()
    {
        if (_kanaModeData.IsOpenFor(this)) _kanaModeData.FinishMultiKanaInput();
        _isPressing = _isLongPressToShowMultiKana = false;
        _typeSequenceIteration = 0;
    }

    /// <summary>The key that typed the last allowed character stays usable until its sequence is over.</summary>
    protected override void DisableAction()
    {
        _shouldDisabledOnceSequenceIsCompleted = IsInSequence;
        if (!_shouldDisabledOnceSequenceIsCompleted) base.DisableAction();
    }

    protected override void EnableAction()
    {
        _shouldDisabledOnceSequenceIsCompleted = false;
        base.EnableAction();
    }

    protected override void KeyAction()
    {
        var goesOn = IsInSequence && JapaneseOptions.Instance.AllowFlickKeyboardMultiTaping.Value;
        // Typing may reach the limit and ask this very key to rest.
        _lastTypeTime = Now;
        if (goesOn)
        {
            _typeSequenceIteration++;
            InputData.ReplaceLastChar(JapaneseKanaKeyboardConstants.GetFastKanaKey(Value, _typeSequenceIteration, _isKatakana));
        }
        else
        {
            _typeSequenceIteration = 0;
            CharPressAction();
        }
    }

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (!IsInteractable()) return;
        _startPressTime = Now;
        _isPressing = true;
        _isLongPressToShowMultiKana = false;
    }

    void IDragHandler.OnDrag(PointerEvent e)
    {
        if (!_isPressing && !_isLongPressToShowMultiKana) return;
        var index = GetSelectionIndexFromScreenPosition(e.Position);
        if (index > 0) OpenMultiKana();
        if (_isLongPressToShowMultiKana) _kanaModeData.SelectMultiKanaKeyByIndex(index);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        if (_isLongPressToShowMultiKana) _kanaModeData.FinishMultiKanaInput();
        _isPressing = _isLongPressToShowMultiKana = false;
    }

    /// <summary>Confirmed by gamepad: the player then moves to a choice.</summary>
    public void OverridenNavigationAction()
    {
        _kanaModeData.MultiKanaKeyLongPressed(this);
        _isPressing = false;
        _kanaModeData.UnSelectMultiKana();
    }

    void OpenMultiKana()
    {
        _kanaModeData.MultiKanaKeyLongPressed(this);
        _isPressing = false;
        _isLongPressToShowMultiKana = true;
    }

    void EndSequence() => _lastTypeTime = double.NegativeInfinity;

    int GetSelectionIndexFromScreenPosition(Vector2 position)
    {
        var key = ((RectTransform)Transform).Rect;
        var offset = ((RectTransform)Transform).FromScreen(position) - key.Center;
        if (offset.Length() > PixelMarginForDetection) return VirtualKeyboardKanaDataContainer.NoKanaPressed;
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
