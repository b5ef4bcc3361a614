using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Texts that are read in Japanese once the player knows their word.</summary>
public sealed class LocalizedToJapaneseTextDictionaryVariable : GameTextDictionaryVariable
{
    [Authored] LocalizationAndJapaneseWordMappingData _mappingData = null!;

    public override IGameText? GetText(string? key) => _mappingData.GetTextFromLocalizationKey(key);
}
