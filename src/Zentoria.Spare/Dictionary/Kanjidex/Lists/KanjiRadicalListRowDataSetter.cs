namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiRadicalListRowDataSetter : ListRowDataSetter<KanjiRadicalModelReactiveDataContainer, KanjiRadicalModel>;
