namespace Vantor.UI.Build;

/// <summary>How the player gets a builder.</summary>
public enum EQueueType
{
    /// <summary>The player has this builder from the beginning.</summary>
    Free = 0,

    /// <summary>The player gets this builder by reaching a level or winning a stage of the expedition.</summary>
    PassDungeon = 1,

    /// <summary>The player hires this builder in the mall, for some days.</summary>
    Prop = 2,

    /// <summary>Number of the values above.</summary>
    TypeCount = 3,
}
