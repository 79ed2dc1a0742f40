namespace Vantor.Controller.Scene;

/// <summary>Where the resource bar shows a resource.</summary>
public readonly record struct ResourceBuildingInfo(Vector2 Pos, Transform tr);
