namespace Zentoria.World.Puzzles;

/// <summary>Opens a puzzle.</summary>
public interface IPuzzle
{
    PuzzleData Puzzle { get; }
}
