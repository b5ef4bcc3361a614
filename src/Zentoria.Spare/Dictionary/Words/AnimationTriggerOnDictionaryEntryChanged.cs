using Zentoria.Interface.Animators;

namespace Zentoria.Dictionary.Words;

public sealed class AnimationTriggerOnDictionaryEntryChanged : AnimationTriggerOnChange<DictionaryEntry?>
{
    protected override ReadOnlyValue<DictionaryEntry?> Shown => GetInParents<DictionaryEntryDataContainer>()!.Property;
}
