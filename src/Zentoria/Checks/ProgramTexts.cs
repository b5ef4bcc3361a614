using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Zentoria.Checks;

/// <summary>Every text that is written in the program's code, such as the keys under which it asks for something.</summary>
static class ProgramTexts
{
    public static IEnumerable<string> ReadAll()
    {
        using var file = new PEReader(File.OpenRead(typeof(ProgramTexts).Assembly.Location));
        var program = file.GetMetadataReader();
        for (var text = program.GetNextHandle(MetadataTokens.UserStringHandle(0)); !text.IsNil; text = program.GetNextHandle(text))
            yield return program.GetUserString(text);
    }
}
