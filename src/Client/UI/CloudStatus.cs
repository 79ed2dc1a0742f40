namespace Vantor.UI;

public enum CloudStatus
{
    NONE = 0,

    /// <summary>Closing.</summary>
    In = 1,

    /// <summary>Closed.</summary>
    InOver = 2,

    /// <summary>Opening, or open.</summary>
    Out = 3,

    /// <summary>Never set: open clouds stay <see cref="Out"/>.</summary>
    OutOver = 4,
}
