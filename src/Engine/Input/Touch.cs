namespace Vantor.Engine;

/// <summary>
/// A finger on the screen during one frame, in screen points. The engine makes touches from the mouse: the left button is
/// a finger, and the wheel is two artificial ones that part or approach, which the interface must not take for a press.
/// </summary>
public readonly record struct Touch(int FingerId, Vector2 Position, Vector2 Delta, TouchPhase Phase, bool IsArtificial = false);
