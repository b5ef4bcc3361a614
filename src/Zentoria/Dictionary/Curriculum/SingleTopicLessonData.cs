using Zentoria.Dictionary.Sentences;
using Zentoria.Interface.Models;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Explains one topic with example sentences, which are its exercises.</summary>
public class SingleTopicLessonData : LessonData, IDescription, ILessonTopic
{
    [Authored] string _key = "";
    [Authored] GameText _lessonContent = new();
    [Authored] string[] _exempleSentenceKeys = [];
    [Authored] ExempleSentencesDictionary? _exempleSentenceDictionary = null;
    [Authored] bool _isGrammar = false;
    [Authored] LessonTopicTable? _topics = null;
    [Authored] string[] _wordsToWrite = [];

    public override string Key => _key;
    public string Description => _lessonContent;
    public bool IsGrammar => _isGrammar;

    /// <summary>Keys of words to be typed after the page.</summary>
    public string[] WordsToWrite => _wordsToWrite;

    public ExempleSentence?[] ExempleSentences => Array.ConvertAll(_exempleSentenceKeys, x => _exempleSentenceDictionary?.Get(x));

    /// <summary>Title, page and sentences stand in the table of topics, where there is one.</summary>
    protected override void OnLoaded()
    {
        if (_topics == null) return;
        (Title, _lessonContent) = (_topics.GetTitle(_key), _topics.GetPage(_key));
        (_exempleSentenceKeys, _exempleSentenceDictionary) = (_topics.GetSentenceKeys(_key), _topics.Sentences);
    }
}
