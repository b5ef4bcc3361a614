namespace Zentoria.Japanese.Model;

/// <summary>The kana or kanji that the components beneath it show.</summary>
public sealed class JapaneseCharacterDataContainer : ReactivePropertyDataContainer<JapaneseCharacter?>;

public sealed class KanaDataContainer : ReactivePropertyDataContainer<Kana?>;

/// <summary>A kana that screens share.</summary>
public sealed class KanaReactiveVariable : ReactiveVariable<Kana?>;
