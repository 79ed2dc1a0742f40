namespace Vantor.Sys.Quest;

/// <summary>State of a reward box, or of another reward that the player has to earn.</summary>
public enum BoxStatus
{
    Ready = 0,
    Taken = 1,
    NotEarned = 2,
}
