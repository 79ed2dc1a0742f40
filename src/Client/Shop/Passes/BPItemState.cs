namespace Vantor.UI.Mall;

/// <summary>One side of a pass's step: the free rewards or the premium ones.</summary>
public enum BPItemState
{
    BP_Available = 0,
    BP_Got = 1,

    /// <summary>The step hasn't been reached, or the premium rewards aren't open.</summary>
    BP_Lock = 2,
}
