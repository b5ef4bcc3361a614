using System.Text.RegularExpressions;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Widgets;
using Zentoria.Japanese.Model;

namespace Zentoria.Lessons.Views;

/// <summary>Shows the words and forms that a page speaks of, where there are no sentences to show.</summary>
public sealed partial class LessonTopicWordsView : WidgetWithContent
{
    [Authored] LessonWordCard[] _words = [];
    /// <summary>Shown instead of the others when the page speaks of one word only.</summary>
    [Authored] LessonWordCard _onlyWord = null!;
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;

    protected override void OnEnabled() => GetInParents<LessonReactiveDataContainer>()!.Property.Subscribe(RefreshView).AddToEnabled(this);

    void RefreshView(LessonData? lesson)
    {
        var words = lesson is SingleTopicLessonData { ExempleSentences.Length: 0 } topic ? FindWords(topic.Description).Take(_words.Length).ToList() : [];
        Show(words.Count > 0);
        _onlyWord.Show(words.Count == 1 ? words[0] : null);
        for (var i = 0; i < _words.Length; i++) _words[i].Show(words.Count == 1 ? null : words.ElementAtOrDefault(i));
    }

    IEnumerable<IJapaneseWordWithMeaning> FindWords(string page) =>
        from Match link in WordLink().Matches(page).DistinctBy(static x => x.Value)
        let word = _dictionaries.Get(link.Groups["key"].Value, link.Groups["tag"].Value[0])
        where word is not (null or DictionaryEntry { IsParticle: true })
        select word;

    [GeneratedRegex("<link=(?<tag>[a-z]):(?<key>[A-Za-z0-9]+)")]
    private static partial Regex WordLink();
}
