namespace Zentoria.Exams.Generation;

/// <summary>Orderings of the characters of a text, for answers to choose from.</summary>
public static class StringOperations
{
    /// <summary>Every distinct ordering once, the text itself first.</summary>
    public static List<string> GetUniquePermutations(string input, bool excludeInput)
    {
        var found = new List<string>();
        if (input.Length == 0) return found;
        AddFrom(input.ToCharArray(), 0, found);
        if (excludeInput) found.Remove(input);
        return found;
    }

    static void AddFrom(char[] characters, int position, List<string> found)
    {
        if (position == characters.Length - 1)
        {
            found.Add(new string(characters));
            return;
        }
        for (var i = position; i < characters.Length; i++)
        {
            if (characters.AsSpan(position, i - position).Contains(characters[i])) continue;
            (characters[position], characters[i]) = (characters[i], characters[position]);
            AddFrom(characters, position + 1, found);
            (characters[position], characters[i]) = (characters[i], characters[position]);
        }
    }

    /// <summary>Every ordering; none at all when the text holds a character that is excluded.</summary>
    public static List<string> PermutationsWithout(string input, Func<char, bool> excludePredicate)
    {
        var found = new List<string>();
        if (!input.Any(excludePredicate)) Extend(new char[input.Length], 0, new bool[input.Length]);
        return found;

        void Extend(char[] ordering, int length, bool[] used)
        {
            if (length == input.Length)
            {
                found.Add(new string(ordering));
                return;
            }
            for (var i = 0; i < input.Length; i++)
            {
                if (used[i]) continue;
                used[i] = true;
                ordering[length] = input[i];
                Extend(ordering, length + 1, used);
                used[i] = false;
            }
        }
    }
}
