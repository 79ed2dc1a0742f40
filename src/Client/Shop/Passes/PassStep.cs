namespace Vantor.UI.Mall;

/// <summary>A step of a pass.</summary>
/// <param name="Index">Its bit in the flags.</param>
/// <param name="Goal">What the player must have reached.</param>
/// <param name="OpensAt">The server's second before which it can't be taken, whatever he has reached.</param>
public sealed record PassStep(int Index, int Goal, List<BPReward> Rewards, long OpensAt = 0);
