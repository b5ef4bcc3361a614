using SkiaSharp;

namespace Zentoria.World.Skins;

/// <summary>How somebody looks: layers of things worn. One skin may be edited while others watch it.</summary>
public sealed class CharacterSkin
{
    [Authored] List<CharacterSkinPart> _skinElements = [];
    [Authored] float _size = 1;

    readonly Subject<CharacterSkin> onCharacterSkinChanged = new();

    public List<CharacterSkinPart> SkinElements => _skinElements;

    /// <summary>1 is a grown person.</summary>
    public float Size { get => _size; init => _size = value; }

    /// <summary>Tells of layers that come, go or hide others. What happens within a layer, the layer itself tells.</summary>
    public Observable<CharacterSkin> OnCharacterSkinChanged => onCharacterSkinChanged;

    /// <summary>Every change that can be seen, the present look first.</summary>
    public Observable<CharacterSkin> Looks => onCharacterSkinChanged.Prepend(this)
        .Select(static skin => Observable.Merge(skin._skinElements.SelectMany(static part =>
            (Observable<Unit>[])[part.SkinChanged().AsUnitObservable(), part.ColorChanged().AsUnitObservable()])).Select(_ => skin).Prepend(skin))
        .Switch();

    public void NotifySkinChange() => onCharacterSkinChanged.OnNext(this);

    public bool IsWearing(SkinElementData element) => _skinElements.Exists(x => x.GetSkin() == element);

    /// <summary>The same things in the same colours.</summary>
    public bool IsSameAs(CharacterSkin other) => _skinElements.Count == other._skinElements.Count
        && _skinElements.Zip(other._skinElements).All(static x => x.First.IsSameAs(x.Second));

    public CharacterSkinPart? GetSkin(int index) => index < _skinElements.Count ? _skinElements[index] : null;

    public CharacterSkinPart[] GetVisibleSkinsBySortOrder() =>
        [.. _skinElements.Where(static x => x.GetSkin() != null).OrderBy(static x => x.GetSkin()!.BodyElement!.SortOrder)];

    public CharacterSkinPart? GetSkinBySortOrder(int index) => GetVisibleSkinsBySortOrder().ElementAtOrDefault(index);

    public void AddSkin(SkinElementData? element, SKColorF color)
    {
        _skinElements.Add(new CharacterSkinPart(element, color));
        NotifySkinChange();
    }

    /// <summary>Whoever still holds the old list keeps the old layers.</summary>
    public void ClearSkins()
    {
        _skinElements = [];
        NotifySkinChange();
    }

    public void Replace(CharacterSkinPart? old, CharacterSkinPart replacement) => Replace(old, replacement.GetSkin(), replacement.Color);

    public void Replace(CharacterSkinPart? old, SkinElementData? element, SKColorF color)
    {
        var previous = old?.GetSkin();
        if (old is null) AddSkin(element, color);
        else
        {
            old.SetSkin(element);
            old.SetColor(color);
        }
        NotifyVisibilityChanges(previous, element);
    }

    public void NotifyVisibilityChanges(SkinElementData? previous, SkinElementData? current)
    {
        if (previous == current) return;
        if (previous?.BodyElement != current?.BodyElement || HidesOthers(previous) || HidesOthers(current)) NotifySkinChange();

        static bool HidesOthers(SkinElementData? element) => element?.GetOverridedElements().Length > 0;
    }

    public CharacterSkinPart? GetFirstSkinPart(BodyElement bodyElement) => _skinElements.Find(x => x.GetSkin()?.BodyElement == bodyElement);

    public CharacterSkinPart? GetFirstSkinPart(BodyElementsCategory category) =>
        _skinElements.Find(x => x.GetSkin() is { } worn && category.Contains(worn.BodyElement));

    /// <summary>Whether something else that is worn covers it. A layer of which nothing is known covers nothing.</summary>
    public bool ShouldBeHidden(SkinElementData? element) =>
        _skinElements.Exists(x => x.GetSkin() is { } worn && Array.IndexOf(worn.GetOverridedElements(), element?.BodyElement) >= 0);

    public CharacterSkin Clone()
    {
        var clone = new CharacterSkin();
        clone.From(this);
        return clone;
    }

    public void From(CharacterSkin other)
    {
        _size = other._size;
        var parts = other._skinElements.ConvertAll(static x => new CharacterSkinPart(x));
        _skinElements.Clear();
        _skinElements.AddRange(parts);
        NotifySkinChange();
    }
}

/// <summary>Shown to others through a model, such as a saved game or a rival on a board.</summary>
public interface ICharacter2DSkin
{
    CharacterSkin? Character2DSkin { get; }
}

public sealed class CharacterSkinDataContainer : ReactivePropertyDataContainer<CharacterSkin?>;

public sealed class SkinElementDataContainer : ReactivePropertyDataContainer<SkinElementData?>;
