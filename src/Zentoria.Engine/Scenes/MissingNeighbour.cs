using System.Diagnostics;
using System.Reflection;

namespace Zentoria.Engine.Scenes;

/// <summary>Components take their neighbours for granted. Where one is missing, this names it beside an exception that knows only of a null.</summary>
static class MissingNeighbour
{
    const byte call = 0x28, genericMethod = 0x2B;

    /// <summary>What a component asks for in the method that failed, or when it is made, and does not get.</summary>
    public static string Name(Exception exception, object? source)
    {
        if (exception is not NullReferenceException || source is not Component component) return "";
        var made = component.GetType().GetMethod("OnCreated", BindingFlags.Instance | BindingFlags.NonPublic);
        var missing = new[] { new StackTrace(exception).GetFrame(0)?.GetMethod(), made }.OfType<MethodBase>().SelectMany(LookupsIn)
            .FirstOrDefault(x => x.Invoke(component, null) is null);
        return missing is null
            ? ""
            : $"there is no {missing.GetGenericArguments()[0].Name} on its object{(missing.Name == nameof(Component.Get) ? "" : " or above it")}. ";
    }

    static IEnumerable<MethodInfo> LookupsIn(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at + 4 < code.Length; at++)
            if (code[at] == call && code[at + 4] == genericMethod
                && Called(method, BitConverter.ToInt32(code, at + 1)) is MethodInfo { Name: nameof(Component.Get) or nameof(Component.GetInParents) } lookup
                && lookup.DeclaringType == typeof(Component) && !lookup.ContainsGenericParameters) yield return lookup;
    }

    static MethodBase? Called(MethodBase method, int token)
    {
        try
        {
            return method.Module.ResolveMethod(token, method.DeclaringType?.GetGenericArguments(),
                method.IsGenericMethod ? method.GetGenericArguments() : null);
        }
        catch (ArgumentException)
        {
            // These bytes were no call.
            return null;
        }
    }
}
