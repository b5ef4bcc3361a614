using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>The drawings that interface pictures are made of: the application's own, or those of the content folder.</summary>
static class CanvasArt
{
    static readonly AppLocal<ArtLibrary> library = new(() =>
        App.Current.Services.Find<ArtLibrary>() ?? new ArtLibrary(Path.Combine(ContentFolder.Find(), "art"), Log.Warning));

    public static ArtLibrary Library => library.Value;
}
