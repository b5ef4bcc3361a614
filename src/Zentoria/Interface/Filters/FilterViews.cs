using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Filters;

/// <summary>Searches the list above by what is typed into the field beside it.</summary>
[Requires(typeof(InputField))]
public abstract class ListSearchField : Component
{
    string? previousInput;

    public static string ProcessInput(string input) => input.TypedForSearch();

    protected override void OnStart() => Get<InputField>()!.Changed.Subscribe(input =>
    {
        var search = ProcessInput(input);
        if (search == previousInput) return;
        GetInParents<ISearchable>()!.Search(search);
        previousInput = search;
    }).AddTo(this);
}

/// <summary>Its object is there while the filter hides anything.</summary>
public sealed class FilterActivityDisplayer : Component
{
    protected override void OnStart() => GetInParents<IActiveFilter>()!.HasAnyFilterActive.Subscribe(x => Object.Active = x).AddTo(this);
}
