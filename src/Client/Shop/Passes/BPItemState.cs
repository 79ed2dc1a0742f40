namespace Vantor.UI.Mall;

/// <summary>State of a step's free rewards, or of its premium rewards.</summary>
public enum BPItemState
{
    BP_Available = 0,
    BP_Got = 1,

    /// <summary>The player hasn't reached the step, or hasn't unlocked the premium rewards.</summary>
    BP_Lock = 2,
}
