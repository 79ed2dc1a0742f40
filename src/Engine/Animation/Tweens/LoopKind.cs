namespace Vantor.Engine;

/// <summary>How a tween repeats. Each pass, including the first, is called a run.</summary>
public enum LoopKind
{
    /// <summary>Each run starts at the start value.</summary>
    Restart,

    /// <summary>Every second run goes backwards.</summary>
    BackAndForth,

    /// <summary>Each run starts where the last run ended. Paths, shakes and sequences restart instead.</summary>
    Incremental,
}
