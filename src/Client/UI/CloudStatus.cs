namespace Vantor.UI;

/// <summary>The state of the clouds that cover the screen while a battle is prepared.</summary>
public enum CloudStatus
{
    /// <summary>The clouds haven't been used yet, or <see cref="CloudPlayer.RemoveSearchCloud"/> has opened them.</summary>
    NONE = 0,

    /// <summary>The clouds are closing.</summary>
    In = 1,

    /// <summary>The clouds are closed. After <see cref="CloudPlayer.RemoveSearchCloud"/>, they can have this status for a second although they are open.</summary>
    InOver = 2,

    /// <summary><see cref="CloudPlayer.SearchCloudOut"/> has opened the clouds, or is opening them.</summary>
    Out = 3,

    /// <summary>Not used: open clouds keep the status <see cref="Out"/>.</summary>
    OutOver = 4,
}
