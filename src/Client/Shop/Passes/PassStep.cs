namespace Vantor.UI.Mall;

/// <summary>A step of a pass: the rewards for reaching a certain progress.</summary>
/// <param name="Index">The step's bit in the flags of claimed rewards.</param>
/// <param name="Goal">The progress at which the player reaches the step.</param>
/// <param name="OpensAt">Server time in seconds before which the rewards can't be claimed, even if the player has reached the step.</param>
public sealed record PassStep(int Index, int Goal, List<BPReward> Rewards, long OpensAt = 0);
