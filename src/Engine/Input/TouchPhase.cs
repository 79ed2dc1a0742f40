namespace Vantor.Engine;

/// <summary>The phase of a touch. The first and the last phase take one frame each.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>Ended without a click or a drop, for example because the window has lost the focus.</summary>
    Cancelled,
}
