/*
 * Shows single forms and headings of the table, and answers clicks on them. Each view finds its
 * data container among its parents and follows or reads the value there, so it needs no reference
 * from the table and works on when its row is reused for another value. Texts and tooltip buttons
 * ask the same HasTooltip, which keeps the tooltip style in step with the button that opens it.
 * The tooltips share one tag.
 */
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tooltips;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Dictionary.Conjugations;

public sealed class ConjugatedEntryText : BasicText
{
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    protected override void OnStart() => GetInParents<ConjugatedEntryDataContainer>()!.Property.Subscribe(x => SetText(GetText(x))).AddTo(this);

    /// <summary>
    /// Without an entry the text is emptied, so a reused row keeps nothing of the last word.
    /// </summary>
    public string GetText(ConjugatedEntry? entry) => entry?.ToDisplayString(_furiganaSaveData.ShouldHaveFurigana(entry), withColor: false) ?? "";
}

public sealed class ConjugatedEntryFormTitleText : BasicText
{
    protected override void OnStart() => GetInParents<ConjugatedEntryDataContainer>()!.Property.Subscribe(x => SetText(GetText(x))).AddTo(this);

    public static string GetText(ConjugatedEntry? entry)
    {
        if (entry is null) return "";
        // The name depends on the type: words other than verbs may have a name of their own for
        // the form, and otherwise the innermost heading serves.
        var title = entry.Form.TableDisplayNameOf(entry.Type);
        return entry.Form.HasTooltip(entry.Type, entry.Category) ? title.WithStyle(TextStyle.Tooltip) : title;
    }
}

/// <summary>Forms that the player has not learnt yet look different.</summary>
public sealed class ConjugatedEntryStatusRelatedDisplayer : Component
{
    [Authored] SceneObject _lockedContent = null!;
    [Authored] SceneObject _unlockedContent = null!;
    [Authored] ConjugationSaveDataHolder _saveData = null!;

    protected override void OnStart() => GetInParents<ConjugatedEntryDataContainer>()!.Property.Subscribe(OnEntryChanged).AddTo(this);

    void OnEntryChanged(ConjugatedEntry? entry)
    {
        Object.Active = entry is not null;
        if (entry is null) return;
        // The save data is asked only when the container notifies. A form learnt meanwhile shows
        // once the table sets its entries again, which is why it does so with forceNotify.
        _unlockedContent.Active = _saveData.IsUnlocked(entry);
        _lockedContent.Active = !_unlockedContent.Active;
    }
}

public sealed class ConjugatedEntryAudioButton : BasicButton, IAudioPlayer
{
    AudioSource source = null!;
    ConjugatedEntryDataContainer? data;

    /// <summary>
    /// The container is looked up at the first question and then kept, but its Value is read anew
    /// each time, so the answer follows the entry now in the row.
    /// </summary>
    public bool IsPlayingAudio => (data ??= GetInParents<ConjugatedEntryDataContainer>()!).Value.IsHeard();

    protected override void OnCreated() => source = GetInParents<AudioSource>()!;

    protected override void ClickAction() => GetInParents<ConjugatedEntryDataContainer>()!.Value?.PlayAudio(source);
}

/// <summary>Explains the form and says it.</summary>
public sealed class ConjugationEntryTooltipButton : BasicButton
{
    /// <summary>
    /// The buttons for a form's details and for a heading use this tag too.
    /// </summary>
    public const string TooltipTag = "ConjugationTitle";

    [Authored] TooltipBlueprint _tooltip = null!;

    protected override void ClickAction()
    {
        // Without a TooltipManager the ?. skips the whole chain, Show included.
        if (GetInParents<ConjugatedEntryDataContainer>()!.Value is { } entry)
            TooltipManager.Instance?.Create(_tooltip).SetTitle(entry.Word).SetText(entry.Form.FullTextOf(entry.Type).WithStyle(TextStyle.Conjugation)).SetAudio(entry)
                .SetTag(TooltipTag).Show();
    }
}

/// <summary>Tells more of a form, where there is more to tell.</summary>
public sealed class ConjugationEntryFormTooltipButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;

    ConjugatedEntryDataContainer data = null!;

    protected override void OnStart()
    {
        base.OnStart();
        data = GetInParents<ConjugatedEntryDataContainer>()!;
        // Enabled only if there is information for this type and category; an override with no
        // text counts as none and so disables the button, even where the form has general
        // information.
        data.Property.Subscribe(x => Enable(x is not null && x.Form.HasTooltip(x.Type, x.Category))).AddTo(this);
    }

    protected override void ClickAction()
    {
        // Read at the click, so the tooltip tells of the form that the row holds now.
        if (data.Value is not { } entry) return;
        TooltipManager.Instance?.Create(_tooltip).SetTitle(entry.Form.FullTextOf(entry.Type)).SetText(entry.Form.GeAdditionalInformation(entry.Type, entry.Category))
            .SetVerticalOffset(Object.Rect().Height).SetTag(ConjugationEntryTooltipButton.TooltipTag).Show();
    }
}

public sealed class ConjugationFormCategoryTooltipButton : BasicButton
{
    [Authored] TooltipBlueprint _tooltip = null!;

    ConjugationFormCategoryDataContainer data = null!;

    protected override void OnStart()
    {
        base.OnStart();
        data = GetInParents<ConjugationFormCategoryDataContainer>()!;
        // The pattern is false for null too, so a row without a heading has its button disabled.
        data.Property.Subscribe(x => Enable(x is { HasTooltip: true })).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (data.Value is { } category)
            TooltipManager.Instance?.Create(_tooltip).SetTitle(category.Title).SetText(category.AdditionalInfo)
                .SetVerticalOffset(Object.Rect().Height).SetTag(ConjugationEntryTooltipButton.TooltipTag).Show();
    }
}

public sealed class ConjugationFormCategoryTitleText : BasicText
{
    /// <summary>The heading that also says how the word makes its forms.</summary>
    [Authored] ConjugationFormCategory? _conjugationCategory = null;

    /// <summary>
    /// Holds the subscription to the word, at most one at a time: assigning a new one ends the
    /// last.
    /// </summary>
    readonly SerialDisposable dictionaryEntryDisposable = new();

    protected override void OnStart()
    {
        dictionaryEntryDisposable.AddTo(this);
        GetInParents<ConjugationFormCategoryDataContainer>()!.Property.Subscribe(RefreshView).AddTo(this);
    }

    void RefreshView(ConjugationFormCategory? category)
    {
        if (category is null) return;
        // Ends the link to the word before the row takes another heading; otherwise the next
        // change of word would write the old heading over the new one.
        dictionaryEntryDisposable.Disposable = Disposable.Empty;
        // Most headings need the title alone. The one set in _conjugationCategory goes on to
        // follow the word, or falls back to its title where no parent holds an entry.
        if (category != _conjugationCategory) SetText(category.HasTooltip ? category.Title.WithStyle(TextStyle.Tooltip) : category.Title);
        else if (GetInParents<DictionaryEntryDataContainer>() is { } entries)
            dictionaryEntryDisposable.Disposable = entries.Property.Subscribe(x => SetText(GetText(category, x)));
        else SetText(category.Title);
    }

    /// <summary>
    /// A title T gives "T | C" for a word of category C, "T | Y" for one of type Y without a
    /// category, and T alone when nothing can be conjugated.
    /// </summary>
    static string GetText(ConjugationFormCategory category, DictionaryEntry? entry) =>
        entry?.ConjugableEntry is { } conjugable ? $"{category.Title} | {conjugable.Category?.Name ?? conjugable.Type.Name}" : category.Title;
}
