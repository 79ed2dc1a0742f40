namespace Vantor.Engine;

/// <summary>What the second and later runs of a tween do.</summary>
public enum LoopKind
{
    /// <summary>Begin again at the start value.</summary>
    Restart,

    /// <summary>Run back and forth.</summary>
    BackAndForth,

    /// <summary>Begin where the last run ended.</summary>
    Incremental,
}
