using System.Globalization;

namespace Zentoria.Engine.Platform;

/// <summary>Language and habits of the player's system.</summary>
public interface ILocale
{
    /// <summary>The language of the system's own texts; its two-letter code is the parent of all regions.</summary>
    CultureInfo Language { get; }
    /// <summary>How the player writes numbers and dates.</summary>
    CultureInfo Culture { get; }
}

public sealed class SystemLocale : ILocale
{
    public CultureInfo Language { get; } = CultureInfo.CurrentUICulture;
    public CultureInfo Culture { get; } = CultureInfo.CurrentCulture;
}

public sealed class TestLocale(string name = "en-US") : ILocale
{
    public CultureInfo Language { get; set; } = CultureInfo.GetCultureInfo(name);
    public CultureInfo Culture { get; set; } = CultureInfo.GetCultureInfo(name);
}
