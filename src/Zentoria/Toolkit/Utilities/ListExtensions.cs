using System.Diagnostics.CodeAnalysis;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

/// <summary>Common operations on sequences, those by chance included.</summary>
public static class ListExtensions
{
    static RandomSources Chance => App.Current.Services.Get<RandomSources>();

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? list) => list is null || list.Count == 0;

    public static void ForEach<T>(this IEnumerable<T> enumeration, Action<T> action)
    {
        foreach (var element in enumeration) action(element);
    }

    public static int Total<T>(this IEnumerable<T> enumerable) => enumerable.Count();

    public static IEnumerable<T> GetLastNElements<T>(this IEnumerable<T> collection, int n) => collection.Skip(Math.Max(0, collection.Total() - n));

    public static T? GetLastElement<T>(this IReadOnlyList<T>? list) => list.IsNullOrEmpty() ? default : list[^1];

    public static int GetFirstIndex<T>(this IEnumerable<T> elements, T element)
    {
        var index = 0;
        foreach (var one in elements)
        {
            if (EqualityComparer<T>.Default.Equals(one, element)) return index;
            index++;
        }
        return -1;
    }

    public static T[] GetRow<T>(this T[,] matrix, int rowNumber) =>
        Enumerable.Range(0, matrix.GetLength(1)).Select(x => matrix[rowNumber, x]).ToArray();

    /// <summary>The element lands just before the one that stood at the new place.</summary>
    public static void Move<T>(this List<T> list, int oldIndex, int newIndex)
    {
        var element = list[oldIndex];
        list.RemoveAt(oldIndex);
        list.Insert(oldIndex < newIndex ? newIndex - 1 : newIndex, element);
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        var random = Chance.NewGenerator();
        for (var n = list.Count; n >= 2; n--)
        {
            var k = random.Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>The elements equal to the exception keep their places.</summary>
    public static void Shuffle<T>(this IList<T> list, T except)
    {
        var free = Enumerable.Range(0, list.Count).Where(x => !EqualityComparer<T>.Default.Equals(list[x], except)).ToList();
        var random = Chance.NewGenerator();
        for (var n = free.Count; n >= 2; n--)
        {
            var (a, b) = (free[random.Next(n)], free[n - 1]);
            (list[a], list[b]) = (list[b], list[a]);
        }
    }

    /// <summary>Up to n elements in random order; a lazy sequence is drawn anew each time it is read.</summary>
    public static IEnumerable<T> PickNRandomElements<T>(this IEnumerable<T> elements, int n)
    {
        var chance = Chance;
        return elements.OrderBy(_ => chance.NewKey()).Take(n);
    }

    public static List<T> PickNRandomElements<T>(this List<T> elements, int n) => elements.AsEnumerable().PickNRandomElements(n).ToList();

    public static T[] PickNRandomElements<T>(this T[] elements, int n) => elements.AsEnumerable().PickNRandomElements(n).ToArray();

    public static T? PickOneRandomElement<T>(this IEnumerable<T>? elements)
    {
        if (elements is null) return default;
        var all = elements as IReadOnlyList<T> ?? elements.ToList();
        return all.Count switch
        {
            0 => default,
            1 => all[0],
            _ => all.AsEnumerable().PickNRandomElements(1).First(),
        };
    }

    /// <summary>Every ordering in which the elements to keep in place stay there.</summary>
    public static List<List<T>> GetPermutations<T>(this IReadOnlyList<T> originalList, Func<T, bool>? keepInPlacePredicate = null)
    {
        var found = new List<List<T>>();
        Extend([], originalList.ToList());
        return found;

        void Extend(List<T> ordering, List<T> rest)
        {
            if (rest.Count == 0)
            {
                found.Add([.. ordering]);
                return;
            }
            for (var i = 0; i < rest.Count; i++)
            {
                var place = ordering.Count;
                if (keepInPlacePredicate?.Invoke(originalList[place]) == true && !EqualityComparer<T>.Default.Equals(originalList[place], rest[i])) continue;
                ordering.Add(rest[i]);
                Extend(ordering, rest.Where((_, x) => x != i).ToList());
                ordering.RemoveAt(place);
            }
        }
    }
}
