namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class KanjiListRowDataSetter : ListRowDataSetter<KanjiModelReactiveDataContainer, KanjiModel>;
