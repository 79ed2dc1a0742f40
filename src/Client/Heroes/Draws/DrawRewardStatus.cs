namespace Vantor.Sys.HeroCard;

/// <summary>A reward for many draws.</summary>
public enum DrawRewardStatus
{
    Ready = 0,
    Claimed = 1,
    /// <summary>There are too few draws yet.</summary>
    Locked = 2,
}
