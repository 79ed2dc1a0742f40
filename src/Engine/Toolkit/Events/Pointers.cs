namespace Vantor.Engine;

/// <summary>Turns touches into pointer events of the interface.</summary>
public static class Pointers
{
    /// <summary>The element that hears the keyboard, or null.</summary>
    public static SceneObject? Selected { get; set; }

    /// <summary>While false, the interface takes no touches at all.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>This finger's touch began on the interface, so the world leaves it alone.</summary>
    public static bool IsOverInterface(int fingerId) => false;

    /// <summary>Everything that takes touches at a point of the screen, front to back.</summary>
    public static List<SceneObject> HitAll(Vector2 screenPoint) => [];

    /// <summary>Runs a role on exactly this object, with a record of one's own or one to hand on. False when it lacks the role.</summary>
    public static bool Run(SceneObject? target, PointerRole role, PointerEvent pointer) => false;

    /// <summary>Runs a role on the object or its nearest ancestor that has it, and tells which it was.</summary>
    public static SceneObject? RunUpwards(SceneObject? target, PointerRole role, PointerEvent pointer) => null;
}
