namespace Vantor.UI.Arena.SkyArena;

/// <summary>When the player can close a panel.</summary>
public enum CloseType
{
    /// <summary>The player can close the panel at any time.</summary>
    ClickClose = 0,

    /// <summary>The player can close the panel only after a while.</summary>
    DelayClose = 1,

    /// <summary>Number of the values above.</summary>
    TypeCount = 2,
}
