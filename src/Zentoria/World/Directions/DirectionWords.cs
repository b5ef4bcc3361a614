using Zentoria.Dictionary.Words;
using Zentoria.Interface.Texts;

namespace Zentoria.World.Directions;

/// <summary>Puts the word for the way its object faces into the container beside it.</summary>
[Requires(typeof(DictionaryEntryDataContainer))]
public sealed class DictionaryEntrySetterFromDirection : Component
{
    static readonly Dictionary<Direction2D, string> cardinalKeys = new()
    {
        [Direction2D.Left] = "K00121", [Direction2D.Right] = "K00120", [Direction2D.Up] = "K00123", [Direction2D.Down] = "K00122",
    };

    static readonly Dictionary<Direction2D, string> directionKeys = new()
    {
        [Direction2D.Left] = "K00101", [Direction2D.Right] = "K00102", [Direction2D.Up] = "K00098", [Direction2D.Down] = "K00099",
    };

    [Authored] bool _isCardinal = false;
    [Authored] JapaneseWordDictionary _dictionary = null!;

    protected override void OnStart() =>
        Get<DictionaryEntryDataContainer>()!.SetValue(
            _dictionary.Get((_isCardinal ? cardinalKeys : directionKeys)[Get<DirectionDataContainer>()!.CurrentDirection]));
}

/// <summary>The kanji for the way the object above faces.</summary>
public sealed class JapaneseKanjiFromDirectionText : BasicText
{
    static readonly Dictionary<Direction2D, string> cardinalKeys = new()
    {
        [Direction2D.Left] = "西", [Direction2D.Right] = "東", [Direction2D.Up] = "北", [Direction2D.Down] = "南",
    };

    static readonly Dictionary<Direction2D, string> directionKeys = new()
    {
        [Direction2D.Left] = "左", [Direction2D.Right] = "右", [Direction2D.Up] = "上", [Direction2D.Down] = "下",
    };

    [Authored] bool _isCardinal = false;

    protected override void OnStart() => SetText((_isCardinal ? cardinalKeys : directionKeys)[GetInParents<DirectionDataContainer>()!.CurrentDirection]);
}
