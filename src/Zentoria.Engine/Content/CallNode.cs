using System.Reflection;
using System.Xml.Linq;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Content;

/// <summary><c>#Name.Operation</c> or <c>#Name.Operation(value)</c>: what a control does, wired in content.</summary>
sealed class CallNode(ValueReader reader, NameScope scope, string text, XObject at) : ValueNode
{
    public override object Make(BuiltObjects? built)
    {
        if (built is null) throw reader.Problem(at, "a data asset cannot call into a scene.");
        var dot = text.IndexOf('.');
        if (text is not ['#', ..] || dot < 0) throw reader.Problem(at, $"'{text}' is no call; write #Object.Operation or #Object.Operation(value).");
        if (!scope.TryFind(text[1..dot], out var node, out var reason)) throw reader.Problem(at, reason);

        var open = text.IndexOf('(');
        var name = open < 0 ? text[(dot + 1)..] : text[(dot + 1)..open];
        var argument = open < 0 ? null : text[(open + 1)..].TrimEnd(')');
        foreach (var target in built[node].Components.Cast<object>().Append(built[node]))
            if (Find(target, name, argument) is { } call) return call;
        throw reader.Problem(at, $"nothing on '{text[1..dot]}' has a public operation {name} with {(argument is null ? "no argument" : "one argument")}.");
    }

    Action? Find(object target, string name, string? argument)
    {
        var method = target.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .FirstOrDefault(x => x.Name == name && x.GetParameters().Length == (argument is null ? 0 : 1));
        if (method is null) return null;
        if (argument is null) return () => Guard.Run((target, method), static x => x.method.Invoke(x.target, null));
        if (reader.ReadText(argument, method.GetParameters()[0].ParameterType, at) is not { } value) return static () => { };
        var arguments = new[] { value.Make(null) };
        return () => Guard.Run((target, method, arguments), static x => x.method.Invoke(x.target, x.arguments));
    }
}
