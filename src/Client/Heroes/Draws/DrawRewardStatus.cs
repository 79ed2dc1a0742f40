namespace Vantor.Sys.HeroCard;

/// <summary>Whether the player can claim a reward for a certain number of card draws.</summary>
public enum DrawRewardStatus
{
    Ready = 0,
    Claimed = 1,
    /// <summary>The player hasn't made enough draws yet.</summary>
    Locked = 2,
}
