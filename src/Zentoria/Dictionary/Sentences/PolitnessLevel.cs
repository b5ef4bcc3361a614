using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Sentences;

public sealed class PolitnessLevel : DataAsset, IKey
{
    [Authored] string _key = "";
    [Authored] GameText _name = new();
    [Authored] bool _showInSentences = true;
    [Authored] int _level = 0;

    public string Key => _key;
    /// <summary>Named behind the meaning of a sentence.</summary>
    public bool ShowInSentences => _showInSentences;
    public int Level => _level;

    public string GetName() => _name;
}
