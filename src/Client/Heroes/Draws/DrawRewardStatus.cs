namespace Vantor.Sys.HeroCard;

/// <summary>State of a reward for many draws.</summary>
public enum DrawRewardStatus
{
    Ready = 0,
    Claimed = 1,
    /// <summary>The player hasn't made enough draws yet.</summary>
    Locked = 2,
}
