namespace Zentoria.Game.LessonBook;

/// <summary>Shows the toggles of those categories that occur in the list.</summary>
public sealed class LessonCategoryFiltersDisplayer : Component
{
    [Authored] LessonCategoryFilterToggle[] _toggles = [];

    protected override void OnEnabled() => GetInParents<LessonExistingFiltersDataContainer>()!.ExistingCategories.Subscribe(categories =>
    {
        foreach (var toggle in _toggles) toggle.Object.Active = categories.Contains(toggle.Category);
    }).AddToEnabled(this);
}
