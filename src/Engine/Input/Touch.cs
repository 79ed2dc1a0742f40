namespace Vantor.Engine;

/// <summary>
/// A finger on the screen during one frame, in screen points. The mouse creates touches too: its left button is a finger, its
/// wheel is two artificial fingers that move apart or together. The interface must not treat artificial fingers as a press.
/// </summary>
public readonly record struct Touch(int FingerId, Vector2 Position, Vector2 Delta, TouchPhase Phase, bool IsFromWheel = false);
