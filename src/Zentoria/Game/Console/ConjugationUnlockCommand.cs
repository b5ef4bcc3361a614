using Zentoria.Dictionary.Conjugations;
using Zentoria.Toolkit.Console;

namespace Zentoria.Game.Console;

public sealed class ConjugationUnlockCommand : ConsoleCommand
{
    const string all = "all";

    [Authored] ConjugationSaveDataHolder _savedData = null!;
    [Authored] UnlockableConjugationFormArrayData _conjugationList = null!;

    public override string Help =>
        "Unlock a conjugation form (adjective or verb).\n" +
        $"Ex: {CommandWord} conjugationKey\n" +
        $"Using {CommandWord} all unlock all the conjugation of the game.\n" +
        $"To check the list of conjugation forms: {CommandWord} -list.\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg)
            return ShowList("List of conjugation forms:", _conjugationList.Value.Select(static x => $"{x.Key}  ({Path.GetFileName(x.Form.Name)})"));
        var forms = key == all ? _conjugationList.Value : [.. _conjugationList.Value.Where(x => x.Key == key).Take(1)];
        foreach (var form in forms) _savedData.Unlock(form, save: true);
        return forms.Length > 0 ? ConsoleResult.Done : ConsoleResult.BadArgument;
    }
}
