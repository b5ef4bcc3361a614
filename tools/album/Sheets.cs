using SkiaSharp;

namespace Zentoria.Album;

/// <summary>Pictures with a line below each, six to a page, in a folder for every place.</summary>
sealed class Sheets(string folder) : IDisposable
{
    const int columns = 2, rows = 3, wide = 764, high = 430, caption = 24, gap = 6;

    readonly Dictionary<string, List<(SKImage Picture, string Caption)>> unfinished = [];
    readonly Dictionary<string, int> pages = [];

    public void Add(string place, SKImage picture, string caption)
    {
        if (!unfinished.TryGetValue(place, out var page)) unfinished[place] = page = [];
        page.Add((picture, caption));
        if (page.Count == columns * rows) Print(place, page);
    }

    public void Dispose()
    {
        foreach (var (place, page) in unfinished)
            if (page.Count > 0) Print(place, page);
    }

    void Print(string place, List<(SKImage Picture, string Caption)> page)
    {
        using var sheet = SKSurface.Create(new SKImageInfo(columns * (wide + gap) + gap, rows * (high + caption + gap) + gap));
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { IsAntialias = true };
        sheet.Canvas.Clear(SKColors.White);
        for (var i = 0; i < page.Count; i++)
        {
            var (left, top) = (gap + i % columns * (wide + gap), gap + i / columns * (high + caption + gap));
            sheet.Canvas.DrawImage(page[i].Picture, SKRect.Create(left, top, wide, high), new SKSamplingOptions(SKCubicResampler.Mitchell), null);
            sheet.Canvas.DrawText(page[i].Caption, left, top + high + caption - 7, font, ink);
            page[i].Picture.Dispose();
        }
        page.Clear();
        var number = pages[place] = pages.GetValueOrDefault(place) + 1;
        using var image = sheet.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Jpeg, 85);
        using var file = File.Create(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, place)).FullName, $"{number:00}.jpg"));
        data.SaveTo(file);
    }
}
