using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Things;

namespace Zentoria.Game.Words;

/// <summary>Something the player can name, once its word has been learnt.</summary>
[Requires(typeof(BoxCollider))]
public sealed class VocabularyInteractable : WorldInteractable
{
    [Authored] SpriteVocabularyListData _spriteVocabularyList = null!;
    [Authored] WordsSavedDataHolder _saveWordData = null!;
    [Authored] GameTextDictionaryVariable _wordDictionary = null!;
    [Authored] GameText? _overrideText = null;

    BoxCollider collider = null!;
    string key = "";

    public override bool IsReady => collider.Enabled;

    protected override void OnCreated()
    {
        collider = Get<BoxCollider>()!;
        key = _spriteVocabularyList.GetWordKey(GetInParents<SpriteRenderer>()?.Sprite);
    }

    protected override void OnStart()
    {
        // A sign knows its word, whatever it looks like.
        if (Get<DictionaryEntryDataContainer>() is { Value: { } entry }) key = entry.Key;
        EnableInteraction(ShouldBeEnable());
        if (key != "") _saveWordData.OnWordUnlocked.Where(x => x == key).EndOfFrame().Subscribe(_ => EnableInteraction(true)).AddTo(this);
    }

    public bool ShouldBeEnable() => key != "" && _saveWordData.IsDiscovered(key);

    public void EnableInteraction(bool enable) => collider.Enabled = enable;

    protected override Observable<Unit> Interact()
    {
        var text = string.IsNullOrEmpty(_overrideText?.Key) ? new GameText(key, _wordDictionary) : _overrideText;
        return DialogueManager.Instance!.DisplayTextInfoObservable([text]);
    }
}
