using Zentoria.Engine.Text;

namespace Zentoria.Interface.Texts.FontFallback;

/// <summary>A font file below the content folder.</summary>
public sealed record AssetReferenceFont(string Path)
{
    public static AssetReferenceFont Parse(string path) => new(path);

    /// <summary>Loads the font; none when the file is missing or damaged.</summary>
    public Task<FontFamily?> LoadAsync()
    {
        var file = System.IO.Path.Combine(ContentLibrary.Current.Folder, Path);
        return Task.Run(FontFamily? () =>
        {
            try
            {
                return FontFamily.FromFile(file);
            }
            catch (InvalidDataException e)
            {
                Log.Warning(e.Message);
                return null;
            }
        });
    }
}

/// <summary>A font that stands behind the game's own: one of the device, found by name, or one that comes with the game.</summary>
public sealed class FontData : DataAsset
{
    static readonly string[] unwanted = ["bold", "dashed", "italic"];

    [Authored] List<string> _possibleNames = [];
    [Authored] List<string> _toExcludeList = [];
    [Authored] List<FontData> _fallbacks = [];
    [Authored] AssetReferenceFont? _fontRefToLoad = null;

    /// <returns>False when nothing was found for it or for one of its fallbacks.</returns>
    public async Task<bool> Load(FontFamily mainFont, List<string>? osFontsPaths)
    {
        if (_fontRefToLoad is not null)
        {
            await AddFontAsFallback(mainFont, _fontRefToLoad);
            return true;
        }
        osFontsPaths ??= await Task.Run(LoadOSFontPaths);
        foreach (var name in _possibleNames)
        {
            if (osFontsPaths.Find(x => IsPathOk(x, name)) is not { } path) continue;
            AddFontAsFallback(mainFont, path);
            return true;
        }
        var isFound = _fallbacks.Count > 0;
        foreach (var fallback in _fallbacks) isFound &= await fallback.Load(mainFont, osFontsPaths);
        return isFound;
    }

    public List<string> LoadOSFontPaths() => [.. Fonts.DeviceFiles().Where(IsWanted)];

    public async Task AddFontAsFallback(FontFamily mainFont, AssetReferenceFont fontRef)
    {
        if (await fontRef.LoadAsync() is { } font) AddFontAsFallback(mainFont, font);
    }

    public void AddFontAsFallback(FontFamily mainFont, string fontPath) => AddFontAsFallback(mainFont, FontFamily.FromFile(fontPath));

    public void AddFontAsFallback(FontFamily mainFont, FontFamily font) => mainFont.AddFallback(font);

    public static bool IsPathOk(string fontPath, string fontName) => fontPath.Contains(fontName, StringComparison.OrdinalIgnoreCase);

    bool IsWanted(string path)
    {
        var lower = path.ToLowerInvariant();
        return !unwanted.Any(lower.Contains) && !_toExcludeList.Exists(lower.Contains);
    }
}
