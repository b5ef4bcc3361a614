using System.Globalization;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Features;
using Zentoria.Story.Talks;
using Zentoria.World.Skins;

namespace Zentoria.Game.TalkEffects;

/// <summary>Answers from the player's saves what talks and maps ask for, and puts into them what a talk gives.</summary>
public sealed class StorySaves : Component
{
    [Authored] FeaturesSavedDataHolder _features = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] SkinSavedDataHolder _skin = null!;
    [Authored] SkinsUnlockedSavedDataHolder _clothes = null!;
    [Authored] HankoSavedDataHolder _stamps = null!;

    protected override void OnCreated()
    {
        var conditions = StoryConditions.Instance;
        conditions.AnswerFor("feature", _features.IsFeatureUnlocked);
        conditions.AnswerFor("kanji", number => _words.GetKanjiUnlockedNumber() >= int.Parse(number, CultureInfo.InvariantCulture));
        conditions.AnswerFor("wears", name => _skin.IsWearing(Garment(name)));
        conditions.AnswerFor("owns", name => _clothes.IsUnlocked(Garment(name)));
        conditions.AnswerFor("stamp", key => _stamps.IsUnlocked(Stamp(key)));
        conditions.AnswerFor("stamps", number => _stamps.Count >= int.Parse(number, CultureInfo.InvariantCulture));

        StoryStarts.Instance.StartWith("feature", name => _features.UnlockFeature(ContentLibrary.Current.Get<FeatureData>("features/" + name), save: true));
        StoryStarts.Instance.StartWith("stamp", name => _stamps.Unlock(Stamp(name), save: true));
        StoryStarts.Instance.StartWith("skin", name => _clothes.UnlockSkinElement(Garment(name), save: true));
        StoryStarts.Instance.StartWith("wear", name => Wear(Garment(name)));
    }

    protected override void OnStart()
    {
        Observable.Merge(_features.OnFeatureUnlocked.AsUnitObservable(),
                _words.OnWordUnlocked.AsUnitObservable(), _skin.OnSkinChanged(), _clothes.OnSkinElementUnlocked.AsUnitObservable(),
                _stamps.OnHankoUnlocked.AsUnitObservable())
            .EndOfFrame().Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
    }

    /// <summary>What somebody puts into the player's hands is in them at once.</summary>
    void Wear(SkinElementData element)
    {
        _clothes.UnlockSkinElement(element, save: true);
        _skin.PutOn(element, save: true);
    }

    static HankoData Stamp(string key) => ContentLibrary.Current.Get<HankoData>("stamps/" + key);

    static SkinElementData Garment(string name) => ContentLibrary.Current.Get<SkinElementData>("skins/elements/" + name.ToDrawingName());
}
