namespace Vantor.Controller.Scene;

/// <summary>The counter of a resource in the resource bar, to which collected resources fly.</summary>
/// <param name="Pos">Position on the screen.</param>
/// <param name="tr">The icon of the counter.</param>
public readonly record struct ResourceBuildingInfo(Vector2 Pos, Transform tr);
