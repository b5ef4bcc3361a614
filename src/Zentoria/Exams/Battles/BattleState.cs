namespace Zentoria.Exams.Battles;

public enum BattleState
{
    NotStarted = 1,
    /// <summary>Words are chosen while both sides sit down.</summary>
    Started = 2,
    /// <summary>The opponent speaks; the player starts, or flees.</summary>
    Introduction = 3,
    Test = 4,
    /// <summary>The opponent says how it went.</summary>
    EndDialogue = 5,
}
