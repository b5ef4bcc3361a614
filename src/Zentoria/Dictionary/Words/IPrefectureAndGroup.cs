namespace Zentoria.Dictionary.Words;

public interface IPrefecture
{
    int Prefecture { get; }
}

/// <summary>Something that has its place on the player's way.</summary>
public interface IPrefectureAndGroup : IPrefecture
{
    int Group { get; }

    int GetProgressIndex() => Prefecture * 100 + Group;
}

public static class PrefectureAndGroupExtensions
{
    /// <summary>Whether somebody who has come so far has met it.</summary>
    public static bool IsWithin(this IPrefectureAndGroup place, int maxPrefecture, int maxGroup) =>
        place.Prefecture < maxPrefecture || (place.Prefecture == maxPrefecture && place.Group <= maxGroup);
}
