namespace Vantor.UI.Mall;

/// <summary>State of the rewards for a step of a pass. Free and premium rewards have separate states.</summary>
public enum BPItemState
{
    BP_Available = 0,
    BP_Got = 1,

    /// <summary>The rewards can't be claimed yet.</summary>
    BP_Lock = 2,
}
