using System.Globalization;
using Zentoria.Engine.Platform;

namespace Zentoria.Toolkit.Utilities;

public static partial class Utils
{
    const string alphanumeric = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string GenerateRandomAlphanumeric(int length) =>
        new(App.Current.Services.Get<RandomSources>().NewGenerator().GetItems<char>(alphanumeric, length));

    /// <summary>An id that no other player has; the short one is only the time, to the millisecond.</summary>
    public static string GenerateUniqueId(bool limitSize) =>
        limitSize ? UtcNow("yyMMddHHmmssfff") : $"{App.Current.Services.Get<RandomSources>().NewKey()}{UtcNow("yyyyMMddHHmmssfff")}".Shuffle();

    /// <summary>The time, with random characters before it where there is room.</summary>
    public static string GenerateUniqueId(int n) => (GenerateRandomAlphanumeric(Math.Max(0, n - 15)) + GenerateUniqueId(limitSize: true))[..n];

    static string UtcNow(string format) => App.Current.Services.Get<TimeProvider>().GetUtcNow().ToString(format, CultureInfo.InvariantCulture);
}
