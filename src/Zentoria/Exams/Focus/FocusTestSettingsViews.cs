using Zentoria.Dictionary.Conjugations;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Texts.DropDowns;
using Zentoria.Interface.Toggles;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Focus;

// The settings on the screen of focus tests.

public sealed class FocusTestTypeSelectionDropdown : BaseDropdown
{
    [Authored] FocusTestTypeArrayDataHolder _focusTestTypeList = null!;

    FocusTestType[] dropdownTypes = [];

    protected override void OnEnabled()
    {
        RefreshAllowedTypes();
        base.OnEnabled();
    }

    public void RefreshAllowedTypes()
    {
        dropdownTypes = [.. _focusTestTypeList.Value.OrderBy(static x => x.DisplayOrder)];
        SetOptions(dropdownTypes.Select(static x => x.DisplayName));
        SetDropdownValue(Array.IndexOf(dropdownTypes, GetInParents<FocusTestDataContainer>()!.TestTypeProperty.Value));
    }

    public FocusTestType? GetTypeFromDropdownValue(int value) => dropdownTypes.ElementAtOrDefault(value);

    protected override void OnDropdownValueChanged(int value) => GetInParents<FocusTestDataContainer>()!.SetTestType(GetTypeFromDropdownValue(value));
}

/// <summary>There for some types of tests, and while none is chosen.</summary>
public sealed class FocusTestTypeRelatedPanel : WidgetWithContent
{
    [Authored] FocusTestType[] _focusTestTypes = [];
    [Authored] BasicAnimator[] _animators = [];

    protected override void OnEnabled() =>
        GetInParents<FocusTestDataContainer>()!.TestTypeProperty.Subscribe(x => Display(x is null || _focusTestTypes.Contains(x))).AddToEnabled(this);

    public void Display(bool show)
    {
        Show(show);
        if (!show) return;
        foreach (var animator in _animators) animator.Animate();
    }
}

public sealed class FocusTestConjugableTypeDropdown : BaseDropdown
{
    [Authored] ConjugableEntryType[] _types = [];

    protected override void OnEnabled()
    {
        InitDropdown();
        base.OnEnabled();
    }

    public void InitDropdown()
    {
        SetOptions(_types.Select(static x => x.Name));
        SetDropdownValue(Math.Max(0, Array.IndexOf(_types, GetInParents<FocusTestDataContainer>()!.ConjugableTypeProperty.Value)));
    }

    protected override void OnDropdownValueChanged(int value) => GetInParents<FocusTestDataContainer>()!.SetConjugableType(_types[value]);
}

/// <summary>The forms that the player has learnt of the chosen kind of words.</summary>
[Requires(typeof(RecyclingList))]
public sealed class FocusTestConjugableFormListView : Component
{
    [Authored] SceneObject _noResultElement = null!;

    FocusTestDataContainer data = null!;
    UnlockableConjugationForm[] currentForms = [];

    protected override void OnCreated()
    {
        data = GetInParents<FocusTestDataContainer>()!;
        Get<RecyclingList>()!.ItemCallback =
            (item, row) => item.Get<UnlockableConjugationFormDataContainer>()!.SetValue(GetUnlockableForm(row), forceNotify: true);
    }

    protected override void OnEnabled() => data.ConjugableTypeProperty.Subscribe(RefreshList).AddToEnabled(this);

    public void RefreshList(ConjugableEntryType? type)
    {
        currentForms = [.. data.GetLearntForms(type).OrderBy(static x => x.Form.GetDisplayOrder())];
        Get<RecyclingList>()!.RowCount = currentForms.Length;
        _noResultElement.Active = currentForms.Length == 0;
    }

    public UnlockableConjugationForm? GetUnlockableForm(int row) => currentForms.ElementAtOrDefault(row);
}

public sealed class FocusTestConjugableFormTextView : BasicText
{
    protected override void OnEnabled() =>
        GetInParents<UnlockableConjugationFormDataContainer>()!.Property.Subscribe(x => SetText(GetText(x))).AddToEnabled(this);

    public string GetText(UnlockableConjugationForm? form) =>
        form is null ? "" : $"{form.FullText}  {GetInParents<FocusTestDataContainer>()!.GetExempleText(form)}";
}

/// <summary>Chooses the form of its row, either to be shown or to be asked for.</summary>
public sealed class FocusTestConjugationFormSelectionToggle : BasicToggle
{
    [Authored] bool _isOrigin = false;

    FocusTestDataContainer focusTestData = null!;
    UnlockableConjugationFormDataContainer formData = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        (focusTestData, formData) = (GetInParents<FocusTestDataContainer>()!, GetInParents<UnlockableConjugationFormDataContainer>()!);
    }

    protected override void OnStart() => formData.Property.Subscribe(x => Toggle.SetWithoutNotify(focusTestData.IsFormSelected(x, _isOrigin))).AddTo(this);

    protected override void OnValueChanged(bool isEnabled)
    {
        if (formData.Value is not { } form) return;
        if (isEnabled) focusTestData.AddConjugationForm(form, _isOrigin);
        else focusTestData.RemoveConjugationForm(form, _isOrigin);
    }
}

/// <summary>Says once more what will be asked.</summary>
public sealed class FocusTestConjugationSettingsRecapText : BasicText
{
    [Authored] GameText _conjugationText = new();
    [Authored] GameText _allText = new();
    [Authored] GameText _originHeaderText = new();
    [Authored] GameText _destinationHeaderText = new();
    [Authored] TextFormatter _appendColonTextFormatter = null!;

    FocusTestDataContainer focusTestData = null!;

    protected override void OnEnabled()
    {
        focusTestData = GetInParents<FocusTestDataContainer>()!;
        RefreshText();
        focusTestData.OnConjugationFormSelectionChanged.EndOfFrame().Subscribe(_ => RefreshText()).AddToEnabled(this);
    }

    public void RefreshText() => SetText(GetRecapText());

    public string GetRecapText() => focusTestData.ConjugableTypeProperty.Value is not { } type ? "" : string.Concat(new[]
    {
        $"{_conjugationText} - {type.Name}".Bold().Center(),
        "",
        _appendColonTextFormatter.ProcessString(_originHeaderText.ToString()).Bold(),
        GetContentText(isOrigin: true),
        _appendColonTextFormatter.ProcessString(_destinationHeaderText.ToString()).Bold(),
        GetContentText(isOrigin: false),
    }.Select(static x => x + "<br>"));

    public string GetContentText(bool isOrigin)
    {
        var forms = isOrigin ? focusTestData.OriginConjugationForms : focusTestData.DestinationConjugationForms;
        return forms.Count == 0 ? $"- {_allText}" : string.Join("<br>", forms.Select(x => $"- {x.FullText} {focusTestData.GetExempleText(x)}"));
    }
}

[Requires(typeof(BasicButton))]
[Requires(typeof(ContinuousScaleAnimator))]
public sealed class FocusTestStartButtonEnabler : Component
{
    protected override void OnEnabled() =>
        GetInParents<FocusTestDataContainer>()!.IsCurrentTestSettingValidProperty.Subscribe(OnTestIntegrityChanged).AddToEnabled(this);

    public void OnTestIntegrityChanged(bool isValid)
    {
        Get<BasicButton>()!.Enable(isValid);
        if (isValid) Get<ContinuousScaleAnimator>()!.StartAnimation();
        else Get<ContinuousScaleAnimator>()!.StopAnimation();
    }
}
