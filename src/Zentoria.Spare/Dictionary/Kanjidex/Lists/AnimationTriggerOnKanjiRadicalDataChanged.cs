using Zentoria.Interface.Animators;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class AnimationTriggerOnKanjiRadicalDataChanged : AnimationTriggerOnChange<KanjiRadicalModel?>
{
    protected override ReadOnlyValue<KanjiRadicalModel?> Shown => GetInParents<KanjiRadicalModelReactiveDataContainer>()!.Property;
}
