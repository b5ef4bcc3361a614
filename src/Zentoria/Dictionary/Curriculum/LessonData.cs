using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Curriculum;

/// <summary>Anything that can be the subject of a lesson's pages and exercises.</summary>
public interface ILessonTopic;

/// <summary>One lesson. Its key names it in saves.</summary>
public abstract class LessonData : DataAsset, IPrefecture, IKey
{
    [Authored] GameText _title = new();
    [Authored] string _npc = "";
    [Authored] string _substitute = "";
    [Authored] AssetReferenceAudio? _musicRef = null;
    [Authored] bool _skipExercices = false;
    [Authored] int _prefecture = 0;

    public GameText Title
    {
        get => _title;
        private protected set => _title = value;
    }

    /// <summary>Where the data of its teacher is found.</summary>
    public string TeacherPath => _npc;
    /// <summary>Who offers it as well, in another place, and teaches it there.</summary>
    public string SubstitutePath => _substitute;
    public AssetReferenceAudio? MusicRef => _musicRef;

    /// <summary>The lesson is over after its pages.</summary>
    public bool SkipExercices => _skipExercices;
    public int Prefecture => _prefecture;

    public abstract string Key { get; }
}
