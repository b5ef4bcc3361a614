using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Skins;

/// <summary>A place of the body where one thing is worn. Those of a higher order are drawn above the others.</summary>
public sealed class BodyElement : DataAsset, IHasText
{
    [Authored] string _key = "";
    [Authored] GameText _gameText = new();
    [Authored] short _sortOrder = 0;
    [Authored] bool _isGrown = false;

    public string Key => _key;
    public short SortOrder => _sortOrder;

    /// <summary>It has the person's own colour, whatever shape it takes.</summary>
    public bool IsGrown => _isGrown;

    public string GetText() => _gameText.ToString();

    internal GameText GameText => _gameText;
}

/// <summary>Places that the wardrobe shows together; called like the first of them.</summary>
public sealed class BodyElementsCategory
{
    [Authored] BodyElement[] _bodyElements = [];

    public bool Contains(BodyElement? bodyElement) => Array.IndexOf(_bodyElements, bodyElement) >= 0;

    public GameText GetName() => _bodyElements[0].GameText;
}

public sealed class BodyElementsCategories : StaticDataHolder<BodyElementsCategory[]>
{
    public BodyElementsCategory Get(int index) => Value[index];

    public BodyElementsCategory? GetCategory(BodyElement? bodyElement) => Value.FirstOrDefault(x => x.Contains(bodyElement));
}
