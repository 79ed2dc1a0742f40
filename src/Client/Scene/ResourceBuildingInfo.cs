namespace Vantor.Controller.Scene;

/// <summary>The counter in the resource bar to which a resource flies when it is collected from a building.</summary>
/// <param name="Pos">Position on the screen.</param>
/// <param name="tr">The icon of the counter.</param>
public readonly record struct ResourceBuildingInfo(Vector2 Pos, Transform tr);
