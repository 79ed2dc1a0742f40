namespace Vantor.Controller.Scene;

/// <summary>The place of a resource in the resource bar.</summary>
public readonly record struct ResourceBuildingInfo(Vector2 Pos, Transform tr);
