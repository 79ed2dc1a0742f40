namespace Vantor.Engine;

/// <summary>Where a touch is in its life. It begins and ends in one frame each.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}
