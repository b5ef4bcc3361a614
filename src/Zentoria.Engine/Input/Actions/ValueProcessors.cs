using Zentoria.Engine.Content;

namespace Zentoria.Engine.Input.Actions;

/// <summary>Changes a binding's value on its way: "invert", "scale 0.5", or several with ';' between them.</summary>
static class ValueProcessors
{
    /// <summary>All of them together come down to one factor.</summary>
    public static float Parse(string text)
    {
        var factor = 1f;
        foreach (var step in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            factor *= step.Split(' ') switch
            {
                ["invert"] => -1,
                ["scale", var by] => AuthoredNumber.Read<float>(by),
                _ => throw new FormatException($"The processor '{step}' is unknown; there are 'invert' and 'scale' with a number."),
            };
        }
        return factor;
    }
}
