/*
 * Draws the table of a word's forms and redraws it whenever the entry in the parent container
 * changes. SetData walks the forms in display order, writes a heading only where it differs from
 * the one before, and hands each form to a row's container, to which the row's own views
 * subscribe. Headings, forms and spaces come from three lists of reusable rows, and one shared
 * sibling index puts them in a single sequence. HideAll and the reset of that index must therefore
 * come before any row is taken.
 */
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Layout;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>One form in a table of forms.</summary>
public sealed class ConjugatedEntryDataContainer : ReactivePropertyDataContainer<ConjugatedEntry?>;

/// <summary>One heading in a table of forms.</summary>
public sealed class ConjugationFormCategoryDataContainer : ReactivePropertyDataContainer<ConjugationFormCategory?>;

/// <summary>Lays out the forms of the word above: nested headings, a row for each form, and room between the groups.</summary>
public sealed class ConjugationTableDataSetter : Component, IRefreshable
{
    public const int DepthPaddingPerLevel = 25;
    public const int SpacePixel = 20;

    /// <summary>
    /// At -1, none lets the first visible heading raise the depth to 0. The 100 passes for a very
    /// deep heading, so that the next heading counts as a step back and gets room above it.
    /// </summary>
    const int none = -1, afterFormWithoutHeading = 100;

    [Authored] Template _conjugationCategoryTemplate = null!;
    [Authored] Template _conjugatedFormTemplate = null!;
    [Authored] Template _spaceTemplate = null!;

    readonly List<ConjugationFormCategoryDataContainer> instantiatedCategories = [];
    readonly List<ConjugatedEntryDataContainer> instantiatedForms = [];
    readonly List<LayoutElement> instantiatedSpaces = [];
    DictionaryEntryDataContainer? entryData;
    int siblingIndex;

    protected override void OnStart()
    {
        entryData = GetInParents<DictionaryEntryDataContainer>()!;
        entryData.Property.Subscribe(OnDictionaryEntryChanged).AddTo(this);
    }

    /// <summary>Before the player knows of tables there is none.</summary>
    public void Refresh()
    {
        // The container is found in OnStart, so a call before that does nothing.
        if (entryData is not null) OnDictionaryEntryChanged(entryData.Value);
    }

    public void OnDictionaryEntryChanged(DictionaryEntry? entry)
    {
        // No entry, a word without forms and an empty set of forms all hide the table.
        var conjugable = entry?.ConjugableEntry is { ConjugatedFormsDict.Count: > 0 } found ? found : null;
        Show(conjugable is not null);
        if (conjugable is not null) SetData(conjugable);
    }

    public void Show(bool show) => Object.Active = show;

    public void SetData(ConjugableEntry conjugableEntry)
    {
        // Rows left over from a longer table would otherwise stay in view.
        HideAll();
        siblingIndex = 0;
        var (previousDepth, spaces, headings, rows) = (none, 0, 0, 0);
        ConjugationFormCategory[] previous = [];
        // Headings are compared only with those of the form just before, so forms that share a
        // heading must be neighbours.
        foreach (var (form, entry) in conjugableEntry.ConjugatedFormsDict.OrderBy(static x => x.Key.GetDisplayOrder()))
        {
            var depth = none;
            for (var i = 0; i < form.Categories.Length; i++)
            {
                var category = form.Categories[i];
                if (!category.IsVisible) continue;
                // Depth counts visible headings only, while i counts them all: with a hidden
                // heading first, the second one has i = 1 but depth 0.
                depth++;
                if (i < previous.Length && previous[i] == category) continue;
                // Going from [A, B] to [A, C] adds no room, as C is at depth 1 like B; going on to
                // [D] does, at depth 0. The first heading of the table gets none.
                if (previousDepth != none && (depth == 0 || depth < previousDepth)) AddSpace(spaces++);
                // A reused row may already hold this very value, and its views must still be told.
                GetCategoryDataContainer(headings++, depth).SetValue(category, forceNotify: true);
                previousDepth = depth;
            }
            GetConjugatedFormDataContainer(rows++, Math.Max(0, depth)).SetValue(entry, forceNotify: true);
            if (depth == none) previousDepth = afterFormWithoutHeading;
            previous = form.Categories;
        }
    }

    public void HideAll()
    {
        foreach (var row in instantiatedCategories.Concat<Component>(instantiatedForms).Concat(instantiatedSpaces)) row.Object.Active = false;
    }

    public void AddSpace(int spaceIndex)
    {
        var space = Take(instantiatedSpaces, spaceIndex, _spaceTemplate);
        space.PreferredHeight = SpacePixel;
        space.FlexibleHeight = 0;
    }

    public ConjugationFormCategoryDataContainer GetCategoryDataContainer(int categoryIndex, int depthLevel) =>
        Indent(Take(instantiatedCategories, categoryIndex, _conjugationCategoryTemplate), depthLevel);

    public ConjugatedEntryDataContainer GetConjugatedFormDataContainer(int formIndex, int depthLevel) =>
        Indent(Take(instantiatedForms, formIndex, _conjugatedFormTemplate), depthLevel);

    /// <summary>Rows are kept and used again from the first.</summary>
    T Take<T>(List<T> rows, int index, Template template) where T : Component
    {
        // Works only if callers count up from 0 without gaps; an index beyond Count would throw at
        // the next line.
        if (index == rows.Count) rows.Add(SceneObject.Instantiate(template, Object).Get<T>()!);
        var row = rows[index];
        row.Object.SiblingIndex = siblingIndex++;
        row.Object.Active = true;
        return row;
    }

    static T Indent<T>(T row, int depth) where T : Component
    {
        // The first child is moved, not the row itself, so the template needs one. Depth 2 gives 2
        // * 25 = 50.
        var content = row.Object.Children[0].Rect();
        content.OffsetMin = content.OffsetMin with { X = depth * DepthPaddingPerLevel };
        return row;
    }
}
