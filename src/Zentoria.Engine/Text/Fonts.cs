using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Text;

/// <summary>The game's font and the font files of the device.</summary>
public sealed class Fonts
{
    static readonly AppLocal<Fonts> instance = new(() => new Fonts(Path.Combine(ContentFolder.Find(), "packages", "node_modules", "@expo-google-fonts")));

    static readonly (int Weight, string Name)[] weights = [(400, "Regular"), (500, "Medium"), (700, "Bold"), (900, "Black")];

    public static Fonts Instance => instance.Value;

    public Fonts(string folder)
    {
        Game = Load(folder, "zen-maru-gothic", "ZenMaruGothic");
        Game.AddFallback(Load(folder, "noto-sans-jp", "NotoSansJP"));
    }

    /// <summary>Zen Maru Gothic, and Noto Sans JP for the signs it lacks.</summary>
    public FontFamily Game { get; }

    /// <summary>The device's font files; empty where the device does not show them.</summary>
    public static IReadOnlyList<string> DeviceFiles()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
            "/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".fonts"), Path.Combine(home, ".local/share/fonts"),
            "/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts"),
        ];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        return [.. folders.Where(Directory.Exists).Distinct()
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", options))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")
            .Order(StringComparer.Ordinal)];
    }

    static FontFamily Load(string folder, string package, string name)
    {
        var files = weights
            .Select(w => (w.Weight, Path: Path.Combine(folder, package, $"{w.Weight}{w.Name}", $"{name}_{w.Weight}{w.Name}.ttf")))
            .Where(w => File.Exists(w.Path))
            .ToArray();
        if (files.Length == 0)
            Log.Warning($"The font {name} is not in {folder}: texts use the device's Japanese font. Build again with npm and a network to fetch it.");
        return new FontFamily(name, files);
    }
}
