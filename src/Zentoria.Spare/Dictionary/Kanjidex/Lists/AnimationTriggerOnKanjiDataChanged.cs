using Zentoria.Interface.Animators;

namespace Zentoria.Dictionary.Kanjidex.Lists;

public sealed class AnimationTriggerOnKanjiDataChanged : AnimationTriggerOnChange<KanjiModel?>
{
    protected override ReadOnlyValue<KanjiModel?> Shown => GetInParents<KanjiModelReactiveDataContainer>()!.Property;
}
