namespace Zentoria.World.Puzzles;

/// <summary>Puts what the player has set or typed into one answer.</summary>
public interface IAnswer
{
    string GetAnswer();
}
