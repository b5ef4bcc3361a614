namespace Zentoria.Dictionary.Words;

/// <summary>The word that the views beneath it show.</summary>
public sealed class DictionaryEntryDataContainer : ReactivePropertyDataContainer<DictionaryEntry?>;

/// <summary>A word that two screens share.</summary>
public sealed class DictionaryEntryVariable : ReactiveVariable<DictionaryEntry?>;

static class WordFollower
{
    /// <summary>Shows the word of the nearest container, and every later one for as long as the view lives.</summary>
    public static void FollowWord(this Component view, Action<DictionaryEntry?> show) =>
        view.GetInParents<DictionaryEntryDataContainer>()!.Property.Subscribe(show).AddTo(view);
}
