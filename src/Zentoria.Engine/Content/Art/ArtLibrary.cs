using System.Collections.Concurrent;
using System.Text;
using System.Xml.Linq;
using SkiaSharp;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Content.Art;

/// <summary>
/// All drawings below one folder, found by their path without extension ("ui/panels/panel_paper"), and the
/// images made of them. Any thread may ask. What is missing or damaged is reported once and gets a stand-in.
/// </summary>
public sealed class ArtLibrary : IDisposable
{
    const long mostBytes = 170_000_000;

    static readonly AppLocal<ArtLibrary> instance = new(static () => App.Current.Services.Find<ArtLibrary>() ?? OfGame());

    readonly ConcurrentDictionary<string, Lazy<SvgPicture>> pictures = new();
    readonly ConcurrentDictionary<string, bool> existing = new();
    readonly ImageStore<ImageKey> images;
    readonly string folder;
    readonly Action<string> report;
    readonly TypefaceSource? typefaces;

    readonly record struct ImageKey(string Path, float Scale, uint Tint, bool Mirror);

    public ArtLibrary(string folder, Action<string> report, TypefaceSource? typefaces = null)
    {
        (this.folder, this.report, this.typefaces) = (folder, report, typefaces);
        images = new(mostBytes, Make);
    }

    /// <summary>The drawings of the running application.</summary>
    public static ArtLibrary Instance
    {
        get => instance.Value;
        set => instance.Value = value;
    }

    /// <summary>How many images are kept.</summary>
    public int ImageCount => images.Count;

    public bool Exists(string path) => existing.GetOrAdd(path, static (path, folder) => File.Exists(FileOf(folder, path)), folder);

    /// <summary>Where another file of this folder lies, such as a list.</summary>
    public string PathOf(string relative) => Path.Combine(folder, relative);

    public SvgPicture Picture(string path) =>
        pictures.GetOrAdd(path, static (path, library) => new(() => library.Load(path)), this).Value;

    /// <summary>The drawing as an image, so many pixels to a unit; tint and mirroring cost nothing when it is drawn.</summary>
    public ArtImage Image(string path, float scale, SKColor? tint = null, bool mirror = false) =>
        images.Get(new ImageKey(path, scale, (uint)(tint ?? SKColors.White), mirror));

    /// <summary>A word of the game's own font as an image, centred, so many pixels to a unit.</summary>
    public ArtImage Letters(string word, float size, float scale, SKColor colour)
    {
        var drawing = new XElement(XName.Get("svg", "http://www.w3.org/2000/svg"),
            new XAttribute("viewBox", FormattableString.Invariant($"0 0 {size * (word.Length + 1)} {size}")),
            new XElement(XName.Get("text", "http://www.w3.org/2000/svg"), word,
                new XAttribute("x", size * (word.Length + 1) / 2), new XAttribute("y", size * .86f), new XAttribute("font-size", size),
                new XAttribute("font-family", "Zen Maru Gothic"), new XAttribute("font-weight", 900),
                new XAttribute("text-anchor", "middle"), new XAttribute("fill", $"#{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}")));
        var picture = SvgPicture.Read(new MemoryStream(Encoding.UTF8.GetBytes(drawing.ToString())), word, typefaces);
        return Make(picture, new ImageKey(word, scale, uint.MaxValue, false));
    }

    /// <summary>
    /// Lets go of images that are no longer wanted, say those of the old scale after the window changed its size.
    /// Who still shows one keeps it.
    /// </summary>
    public void KeepOnly(Func<string, float, bool> wanted) => images.Forget(key => !wanted(key.Path, key.Scale));

    public void Dispose() => images.Dispose();

    public static ArtLibrary OfGame() => new(Path.Combine(ContentFolder.Find(), "art"), Log.Warning, GameTypeface());

    /// <summary>Everything written on drawings is in the game's own font.</summary>
    static TypefaceSource GameTypeface()
    {
        var font = Fonts.Instance.Game;
        return (family, style) => font.Typeface(style.Weight) ?? SKTypeface.FromFamilyName(family, style);
    }

    static string FileOf(string folder, string path) => Path.Combine(folder, path + ".svg");

    SvgPicture Load(string path)
    {
        try
        {
            return FilesRead.Get(FileOf(folder, path), x => SvgPicture.Load(x, typefaces));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            report(fault is InvalidDataException
                ? $"{fault.Message}. A stand-in is shown."
                : $"No drawing '{path}': {FileOf(folder, path)} cannot be read. A stand-in is shown.");
            return StandIn.Picture;
        }
    }

    ArtImage Make(ImageKey key) => Make(Picture(key.Path), key);

    static ArtImage Make(SvgPicture picture, ImageKey key) =>
        ArtRaster.Make(new SKSize(picture.Size.Width * key.Scale, picture.Size.Height * key.Scale), canvas =>
        {
            if (key.Mirror) canvas.Concat(new SKMatrix(-1, 0, picture.Size.Width * key.Scale, 0, 1, 0, 0, 0, 1));
            canvas.Scale(key.Scale);
            picture.Draw(canvas, new SKColor(key.Tint));
        });
}
