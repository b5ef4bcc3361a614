using System.Globalization;
using System.Numerics;

namespace Zentoria.Engine.Content;

public static class AuthoredNumber
{
    /// <summary>A comma is refused: a spreadsheet of another language writes 0,95 and would mean 95.</summary>
    public static T Read<T>(string text) where T : INumberBase<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{text}' is no number such as 12 or 0.5.");
}
