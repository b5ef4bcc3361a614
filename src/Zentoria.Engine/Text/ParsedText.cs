using SkiaSharp;

namespace Zentoria.Engine.Text;

enum PieceKind : byte { Character, Sprite, Space, LineBreak, Page }

/// <summary>A character or whatever else takes a place in the line.</summary>
/// <param name="Value">The character's code point or the sprite's number.</param>
/// <param name="Source">Where it stands in the markup.</param>
readonly record struct Piece(PieceKind Kind, int Value, int Format, int Source, Length Space = default);

readonly record struct SpritePiece(string Name, SKColor? Color);

/// <summary>A text taken apart; its lists are filled anew for every text.</summary>
sealed class ParsedText
{
    public readonly List<Piece> Pieces = [];

    /// <summary>Without what the layout added behind them.</summary>
    public int OwnPieces;
    public readonly List<TextFormat> Formats = [];
    public readonly List<SpritePiece> Sprites = [];
    public readonly List<string> Links = [];

    public void Clear()
    {
        Pieces.Clear();
        Formats.Clear();
        Sprites.Clear();
        Links.Clear();
    }
}
