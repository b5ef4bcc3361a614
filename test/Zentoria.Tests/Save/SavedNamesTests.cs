using System.Reflection;
using Xunit;
using Zentoria.Save.Holders;

namespace Zentoria.Tests.Save;

public sealed class SavedNamesTests
{
    /// <summary>Players' files name them: whoever renames one loses what was saved under it. New ones are added to the list.</summary>
    [Fact]
    public void WhatIsSavedKeepsItsName()
    {
        using var game = new TestGame();
        var names = Asset<SaveDataList>("saves/all").Value.SelectMany(static x => NamesIn(x)).Order(StringComparer.Ordinal);
        using var file = new StreamReader(typeof(SavedNamesTests).Assembly.GetManifestResourceStream("saved-names.txt")!);
        Assert.Equal(file.ReadToEnd().TrimEnd(), string.Join('\n', names));
    }

    static IEnumerable<string> NamesIn(BasicSaveData holder)
    {
        for (var type = holder.GetType(); type is not null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(JsonBasedSaveData<>))
                return NamesIn(type.GetGenericArguments()[0], (string)type.GetProperty("SaveFileName")!.GetValue(holder)!);
        return [];
    }

    static IEnumerable<string> NamesIn(Type record, string path) =>
        from field in record.GetFields(BindingFlags.Public | BindingFlags.Instance)
        let name = $"{path}/{field.Name}"
        let element = field.FieldType.GetElementType() ?? field.FieldType
        from one in element.Assembly == typeof(BasicSaveData).Assembly && !element.IsEnum ? NamesIn(element, name).Prepend(name) : [name]
        select one;
}
