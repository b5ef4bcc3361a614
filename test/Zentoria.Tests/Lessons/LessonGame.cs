using R3;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Lessons;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;
using Zentoria.Save.Holders;
using Zentoria.Tests.Dictionary;

namespace Zentoria.Tests.Lessons;

/// <summary>The game's own lessons, run without their screen being drawn. What is told of them is written down.</summary>
sealed class LessonGame : IDisposable
{
    readonly DictionaryGame game;
    readonly SceneObject root;

    public LessonGame(string language = "en-US")
    {
        game = new DictionaryGame(language: language);
        foreach (var holder in new BasicSaveData[] { Saved, game.Discoveries, game.Reviews, game.Conjugations }) holder.Load(DictionaryGame.Slot);
        root = game.Add("lessons/manager");
        Events.OnLessonFinished.Subscribe(x => Told.Add($"{(x.Success ? "done" : "left")} {x.Lesson.Key}"));
        Events.OnIntroScreenDisplayed.Subscribe(x => Told.Add($"page {(x.RelatedExercice?.Topic as DictionaryEntry)?.Key}".TrimEnd()));
        Events.OnExerciceStarted.Subscribe(_ => Told.Add("exercise"));
        game.Frames();
    }

    public static LessonsEvents Events => LessonsEvents.Instance;

    public DictionaryGame All => game;
    public List<string> Told { get; } = [];
    public LessonsSavedDataHolder Saved => game.Lessons;
    public LessonDataContainer Running => root.Get<LessonDataContainer>()!;
    public LessonData? Shown => root.Get<LessonReactiveDataContainer>()!.Value;
    public LessonManager Manager => LessonManager.Instance!;
    public UIScreen Screen => Asset<UIScreen>("screens/lesson");
    public LessonState State => Running.CurrentLessonState.Value;

    public LessonData Lesson(string key) => Asset<LessonData>("lessons/" + key);

    public Exercice[] Exercises(LessonData lesson) => root.Get<LessonExercicesGenerator>()!.GenerateExerciceSequence(lesson).Exercices;

    /// <summary>Up to the first page.</summary>
    public void Begin(string key) => Begin(Lesson(key));

    public void Begin(LessonData lesson)
    {
        Manager.StartLesson(lesson, allowSkip: true);
        Running.StartLesson();
    }

    /// <summary>Turns pages and answers until so many exercises are done.</summary>
    public void Answer(int exercises = 1)
    {
        for (var i = 0; i < exercises; i++)
        {
            Patience.While(() => State.IsLessonPage(), Running.ContinueLesson);
            Running.CurrentExercice.Value!.AutoFinish();
            Seconds(.6);
        }
    }

    public void Seconds(double seconds) => game.Frames((int)Math.Ceiling(seconds * 60));

    public void Dispose() => game.Dispose();
}
