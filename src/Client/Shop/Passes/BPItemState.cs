namespace Vantor.UI.Mall;

/// <summary>State of the free rewards for a step of a pass, or of the premium ones.</summary>
public enum BPItemState
{
    BP_Available = 0,
    BP_Got = 1,

    /// <summary>The player hasn't reached the step or unlocked the premium rewards, or the step opens later in the season.</summary>
    BP_Lock = 2,
}
