namespace Vantor.UI.Build;

/// <summary>How the player comes by a builder.</summary>
public enum EQueueType
{
    /// <summary>He has had it from the beginning.</summary>
    Free = 0,

    /// <summary>For a stage of the expedition.</summary>
    PassDungeon = 1,

    /// <summary>For some days, from the mall.</summary>
    Prop = 2,

    TypeCount = 3,
}
