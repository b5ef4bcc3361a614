using Zentoria.Save.Holders;

namespace Zentoria.Japanese.Model;

/// <summary>The kana or kanji that the components beneath it show.</summary>
public sealed class JapaneseCharacterDataContainer : ReactivePropertyDataContainer<JapaneseCharacter?>;

public sealed class KanaDataContainer : ReactivePropertyDataContainer<Kana?>;

/// <summary>A kana that screens share.</summary>
public sealed class KanaReactiveVariable : ReactiveVariable<Kana?>
{
    /// <summary>Another journey, another player: with this, the choice is forgotten.</summary>
    [Authored] BasicSaveData? _journeySaveData = null;

    protected override void OnLoaded() => _journeySaveData?.OnDataUnload.Subscribe(_ => SetValue(null));
}
