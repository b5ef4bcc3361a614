using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Console;

namespace Zentoria.Story.Secrets;

public sealed class SecretLogger : Component
{
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    protected override void OnStart() =>
        _secretSavedData.OnSecretDiscovered.Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent("Secret", x)).AddTo(this);
}

public sealed class UnlockSecretCommand : ConsoleCommand
{
    const string allArg = "all";

    [Authored] SecretDataList _secrets = null!;
    [Authored] SecretsSavedDataHolder _secretSavedData = null!;

    public override string Help =>
        "Unlock a given secret.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"To unlock all the secrets do: {CommandWord} all\n" +
        $"To check the list of secrets do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of secrets:", _secrets.Value.Select(static x => x.Key));
        if (key == allArg)
        {
            foreach (var each in _secrets.Value) _secretSavedData.UnlockSecret(each, save: false);
            _secretSavedData.Save();
            return ConsoleResult.Done;
        }
        if (_secrets.Get(key) is not { } secret) return ConsoleResult.BadArgument;
        _secretSavedData.UnlockSecret(secret, save: true);
        return ConsoleResult.Done;
    }
}
