/*
 * Opens one screen after another and then a battle, and after each gathers the audio players found
 * in the loaded scenes. Each player must have an AudioSource above it whose group is Voices.
 * Words, a lesson and a shown word are set first, unsaved where that can be chosen, because the
 * screens read them when they open.
 */
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Tests.Interface;

/// <summary>The sentences of the lesson book and of battles were as low as clicks, and muted with them.</summary>
public sealed class VoiceSourceTests
{
    [Fact]
    public void WhateverSpeaksHasTheVolumeOfVoices()
    {
        using var game = new TestGame("tottoriCafe", 320, 180);
        var dictionary = Asset<JapaneseWordDictionary>("dictionary/words");
        foreach (var word in dictionary.GetValues().Take(60)) Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/kudasai"), save: false);
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(dictionary.Get("K00005"));

        // A set, because a component that outlives one screen is met again at the next look.
        var speakers = new HashSet<Component>();
        foreach (var screen in AnyScreen.Names.Concat(AnyScreen.OfWord).Select(static x => Asset<UIScreen>("screens/" + x)))
        {
            screen.Open();
            game.Seconds(.4);
            Look();
            screen.Close();
            game.Seconds(.4);
        }
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        game.Seconds(7);
        Look();
        // Assert.All passes on an empty collection, so without this line finding no speaker at all
        // would count as success.
        Assert.NotEmpty(speakers);
        Assert.All(speakers, static x => Assert.Equal(AudioGroup.Voices, x.GetInParents<AudioSource>()!.Group));

        void Look() => speakers.UnionWith(game.App.Scenes.Loaded.SelectMany(static x => x.Roots).SelectMany(Below).SelectMany(static x => x.Components)
            .Where(static x => x is IAudioPlayer));
    }

    static IEnumerable<SceneObject> Below(SceneObject at) => at.Children.SelectMany(Below).Prepend(at);
}
