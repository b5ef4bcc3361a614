using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Interface.Features;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Dictionary;

/// <summary>The game with all its words and an empty save slot.</summary>
sealed class DictionaryGame : IDisposable
{
    public const string Slot = "main";

    readonly ContentLibrary content;

    public DictionaryGame(IFiles? files = null, string language = "en-US")
    {
        App.PrepareForTest();
        App.Services.Add<ILocale>(new TestLocale(language));
        if (files is not null) App.Services.Add(files);
        App.Services.Add(content = new ContentLibrary(ContentFolder.Find(), typeof(ZentoriaGame).Assembly, SpareBlocks.Assembly));
        Add("managers/texts");
        Add("managers/dictionary");
        if (!SaveStorage.Current.SaveSlotExists(Slot)) SaveStorage.Current.CreateSaveSlot(Slot);
    }

    public App App { get; } = new();
    public TestClock Clock => (TestClock)App.Services.Get<TimeProvider>();
    public IFiles Files => App.Services.Get<IFiles>();

    public JapaneseWordDictionary Words => content.Get<JapaneseWordDictionary>("dictionary/words");
    public ExempleSentencesDictionary Sentences => content.Get<ExempleSentencesDictionary>("dictionary/sentences");
    public KanjidexDictionary Kanji => content.Get<KanjidexDictionary>("dictionary/kanji");
    public JapaneseWordsDictionaries All => content.Get<JapaneseWordsDictionaries>("dictionary/all");
    public WordsSavedDataHolder Discoveries => content.Get<WordsSavedDataHolder>("dictionary-saves/discoveries");
    public LearningWordsSaveDataHolder Reviews => content.Get<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
    public FuriganaSaveDataHolder Furigana => content.Get<FuriganaSaveDataHolder>("dictionary-saves/furigana");
    public ConjugationSaveDataHolder Conjugations => content.Get<ConjugationSaveDataHolder>("dictionary-saves/conjugations");
    public LessonsSavedDataHolder Lessons => content.Get<LessonsSavedDataHolder>("saves/lessons");

    public SceneObject Add(string template) => SceneObject.Instantiate(Asset<Template>(template));

    public void Complete(params string[] lessons)
    {
        foreach (var lesson in lessons) Lessons.CompleteLesson(Asset<LessonData>("lessons/" + lesson), save: true);
    }

    public void Unlock(string feature)
    {
        var features = Asset<FeaturesSavedDataHolder>("saves/features");
        if (FeaturesUnlockedAccessor.Instance is null)
        {
            var accessor = new SceneObject("Features");
            accessor.AddComponent<FeaturesUnlockedAccessor>().With("featureSaveData", features);
            App.Scenes.Active.Add(accessor);
        }
        features.UnlockFeature(new FeatureData().With("key", feature), save: false);
    }

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) App.RunFrame(1 / 60d);
    }

    public void Dispose() => App.Dispose();
}

/// <summary>Counts how often a trigger fires.</summary>
sealed class Bell : TriggerableAction
{
    public int Rings { get; private set; }

    public override void Trigger(SceneObject? source) => Rings++;
}
