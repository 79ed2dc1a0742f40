namespace Vantor.UI.Arena.SkyArena;

/// <summary>When a touch closes a screen.</summary>
public enum CloseType
{
    /// <summary>At any time.</summary>
    ClickClose = 0,

    /// <summary>After a while.</summary>
    DelayClose = 1,
    TypeCount = 2,
}
