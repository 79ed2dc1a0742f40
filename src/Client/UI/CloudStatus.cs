namespace Vantor.UI;

public enum CloudStatus
{
    NONE = 0,

    /// <summary>The clouds are closing.</summary>
    In = 1,

    /// <summary>The clouds are closed.</summary>
    InOver = 2,

    /// <summary>The clouds are opening or open.</summary>
    Out = 3,

    /// <summary>Not used: open clouds keep the status <see cref="Out"/>.</summary>
    OutOver = 4,
}
