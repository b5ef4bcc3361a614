using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Keyboards;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Views.Typing;

/// <summary>
/// Shows what is typed one character a place, so that the player sees how long the answer is and, once it is judged, which
/// characters were wrong. Without a limit the text stands there as in any field.
/// </summary>
public sealed class VirtualKeyboardInputFieldLimitedCharactersSetter : Component
{
    const int maxChars = 30;

    [Authored] SKColor _defaultColor = SKColors.Black;
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;
    [Authored] VirtualKeyboardInputData _inputData = null!;
    [Authored] CanvasGroup _textAreaCanvasGroup = null!;
    [Authored] Text _textAreaText = null!;
    [Authored] char _missingChar = '・';
    [Authored] GameColor _correctColor = null!;
    [Authored] GameColor _wrongColor = null!;

    readonly List<ModelContainer> instantiatedElements = [];
    InputField? inputField;

    /// <summary>An input method shows in the field itself what it is putting together.</summary>
    bool IsComposing => inputField is not null && inputField.DisplayedText != inputField.Value;

    bool IsTextWhole => IsComposing || _inputData.CharLimit.Value == 0;

    protected override void OnCreated()
    {
        inputField = GetInParents<InputField>();
        inputField?.FindCharacter = FindPlace;
        _textAreaText.Color = _defaultColor;
    }

    protected override void OnEnabled()
    {
        _inputData.CharLimit.Subscribe(OnInputCharLimitChanged).AddToEnabled(this);
        _inputData.ValueProperty.CombineLatest(_inputData.CaretPosition, _inputData.ShowPlaceHolder,
            static (text, caret, places) => (text, caret, places)).EndOfFrame()
            .Subscribe(x => OnInputValueChanged(x.text, x.caret, x.places)).AddToEnabled(this);
        _inputData.OnCorrectAnswer.EndOfFrame().Subscribe(DisplayCorrectAnswerFeedback).AddToEnabled(this);
        _inputData.OnWrongAnswer.EndOfFrame().Subscribe(x => DisplayAnswerFeedback(x.Answer, x.CorrectAnswer)).AddToEnabled(this);
        Observable.EveryValueChanged(this, static x => x.IsComposing).Subscribe(_ => ToggleTextAreaInsteadOfBlocks(IsTextWhole)).AddToEnabled(this);
    }

    public void OnInputCharLimitChanged(int nCharLimit)
    {
        PrepareElements(nCharLimit);
        HideAll();
        OnInputValueChanged("", _inputData.CaretPosition.Value, _inputData.ShowPlaceHolder.Value);
    }

    public void OnInputValueChanged(string input, int caretPosition, bool showPlaceHolder)
    {
        ToggleTextAreaInsteadOfBlocks(IsTextWhole);
        // A real keyboard may type more than there is room for: it is seen, too, and gone with the next question.
        var limit = _inputData.CharLimit.Value;
        var places = limit == 0 ? 0 : Math.Max(limit, Math.Min(input.Length, maxChars));
        foreach (var element in instantiatedElements.Skip(places)) element.Object.Active = false;
        var hidesLength = ShouldHideBlocksNumber(showPlaceHolder);
        for (var i = 0; i < places; i++)
        {
            var hasCaretBehind = (hidesLength || i >= limit) && (caretPosition == i + 1 || (input == "" && i == 0));
            var hasCaret = !hidesLength && i == caretPosition;
            if (i < input.Length) SetCharacter(input[i], i, hasCaret, hasCaretBehind, _defaultColor, !hidesLength && i < limit);
            else if (!hidesLength || i == 0) Show(i, CreateEmptyChar(hasCaret, hasCaretBehind, _defaultColor, !hidesLength));
            else instantiatedElements[i].Object.Active = false;
        }
        FitIntoField();
    }

    public void DisplayCorrectAnswerFeedback(string answer)
    {
        ToggleTextAreaInsteadOfBlocks(false);
        for (var i = 0; i < answer.Length; i++) SetCharacter(answer[i], i, false, false, _correctColor.Color, underline: true);
        FitIntoField();
    }

    public void DisplayAnswerFeedback(string answer, string correctAnswer)
    {
        ToggleTextAreaInsteadOfBlocks(false);
        PrepareElements(answer.Length);
        for (var i = 0; i < Math.Max(answer.Length, correctAnswer.Length); i++)
        {
            var isRight = i < answer.Length && i < correctAnswer.Length && answer[i] == correctAnswer[i];
            SetCharacter(i < answer.Length ? answer[i] : _missingChar, i, false, false, (isRight ? _correctColor : _wrongColor).Color, underline: true);
        }
        FitIntoField();
    }

    public void PrepareElements(int nCharLimit)
    {
        while (instantiatedElements.Count < Math.Min(nCharLimit, maxChars)) InstantiateNewElement();
    }

    public void ToggleTextAreaInsteadOfBlocks(bool showTextArea)
    {
        _textAreaCanvasGroup.Alpha = showTextArea ? 1 : 0;
        _container.Active = !showTextArea;
    }

    public void InstantiateNewElement() => instantiatedElements.Add(SceneObject.Instantiate(_template, _container).Get<ModelContainer>()!);

    public void HideAll()
    {
        foreach (var element in instantiatedElements) element.Object.Active = false;
    }

    public static bool ShouldHideBlocksNumber(bool showPlaceHolder) => GameOptions.Instance.HideNumberOfCharactersInputClue.Value || !showPlaceHolder;

    public static VirtualKeyboardInputFieldCharViewModel CreateChar(char c, bool frontCaret, bool backCaret, SKColor color, bool underline) =>
        CreateEmptyChar(frontCaret, backCaret, color, underline) with { Text = c.ToString() };

    public static VirtualKeyboardInputFieldCharViewModel CreateEmptyChar(bool frontCaret, bool backCaret, SKColor color, bool underline) =>
        new("", color, underline ? color : color.WithAlpha(0), frontCaret, backCaret);

    public void SetCharacter(char c, int index, bool frontCaret, bool backCaret, SKColor color, bool underline) =>
        Show(index, CreateChar(c, frontCaret, backCaret, color, underline));

    int? FindPlace(Vector2 screenPoint)
    {
        if (IsTextWhole) return null;
        return instantiatedElements.Count(x => x.Object.Active && x.Object.Rect().FromScreen(screenPoint).X > x.Object.Rect().Rect.Center.X);
    }

    /// <summary>What is longer than any answer gets smaller.</summary>
    void FitIntoField()
    {
        var shown = instantiatedElements.Where(static x => x.Object.Active).ToArray();
        var width = shown.Sum(static x => x.Object.Rect().Width) + (shown.Length - 1) * _container.Get<RowLayout>()!.Spacing.X;
        _container.Transform.LocalScale = Vector3.One * (shown is [] ? 1 : Math.Min(1, _container.Rect().Width / width));
    }

    void Show(int index, VirtualKeyboardInputFieldCharViewModel model)
    {
        while (instantiatedElements.Count <= index) InstantiateNewElement();
        instantiatedElements[index].Object.Active = true;
        instantiatedElements[index].SetValue(model);
    }
}
