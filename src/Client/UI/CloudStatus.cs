namespace Vantor.UI;

/// <summary>The state of the clouds that cover the screen while a battle is prepared.</summary>
public enum CloudStatus
{
    /// <summary>The clouds haven't been used yet, or are opening or open after <see cref="CloudPlayer.RemoveSearchCloud"/>.</summary>
    NONE = 0,

    /// <summary>The clouds are closing.</summary>
    In = 1,

    /// <summary>The clouds are closed.</summary>
    InOver = 2,

    /// <summary>The clouds are opening or open after <see cref="CloudPlayer.SearchCloudOut"/>.</summary>
    Out = 3,

    /// <summary>Not used: open clouds keep the status <see cref="Out"/>.</summary>
    OutOver = 4,
}
