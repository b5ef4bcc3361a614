using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Console;

public sealed class TeleportEntityWithTagCommand : ConsoleCommand
{
    [Authored] string _tag = "";

    public override string Help => $"{CommandWord} X Y will teleport at the (X,Y) position of the world";

    public override int Process(string[] args)
    {
        if (args is not [var first, var second, ..]) return ConsoleResult.MissingArgument;
        if (!FloatOption.TryParse(first, out var x) || !FloatOption.TryParse(second, out var y)) return ConsoleResult.BadArgument;
        if (App.Current.Scenes.FindByTag(_tag) is not { } entity) return ConsoleResult.BadArgument;
        entity.Transform.Position = entity.Transform.Position with { X = x, Y = y };
        return ConsoleResult.Done;
    }
}
