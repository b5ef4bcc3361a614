using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>The drawings that interface pictures are made of.</summary>
static class CanvasArt
{
    public static ArtLibrary Library => ArtLibrary.Instance;
}
