using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>The grammar that has to be learnt beside the words of a place. Full words alone would look as if all was done.</summary>
public sealed class GrammarBesideWords(LessonData[] lessons, LessonsSavedDataHolder saves, GameTextDictionaryVariable names, TextFormatter nameFormat)
{
    public bool IsLearnt => Array.TrueForAll(lessons, saves.IsLessonFinished);

    public string Progress => $"{SpriteUtils.GetSprite("Word_Page")} ({lessons.Count(saves.IsLessonFinished)}/{lessons.Length})";

    public string WhomToAsk => GameText.Parse("Quest/AskForGrammar").GetIGameText()!.Replace("#VALUE",
        string.Join(", ", lessons.Where(x => !saves.IsLessonFinished(x)).Select(static x => Path.GetFileName(x.TeacherPath)).Distinct().Select(x => new GameText(x, names, nameFormat))));
}
