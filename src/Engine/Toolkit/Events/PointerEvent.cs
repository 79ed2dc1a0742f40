namespace Vantor.Engine;

/// <summary>Describes what a finger or the mouse does to an interface element. A finger's events share one instance, whose values change.</summary>
public sealed class PointerEvent
{
    public int FingerId { get; set; }

    /// <summary>Position on the screen, in points from the lower left corner.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Position at which the press began, in points from the lower left corner.</summary>
    public Vector2 PressPosition { get; set; }

    /// <summary>Movement since the last frame, in points.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Notches of the wheel, positive away from the player.</summary>
    public float Wheel { get; set; }

    /// <summary>The uppermost object under the finger now, or null.</summary>
    public SceneObject? Hit { get; set; }

    /// <summary>The object that took the press and can still be clicked, or null.</summary>
    public SceneObject? Pressed { get; set; }

    /// <summary>The object that takes the drag, or null.</summary>
    public SceneObject? Dragged { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>Whether the touch was interrupted. It then ends without a click, and a dragged object must return to its place.</summary>
    public bool IsCancelled { get; set; }
}
