namespace Vantor.UI.Build;

/// <summary>A kind of building, and the core level at which another building of the kind is allowed.</summary>
public readonly record struct CanBuildingInfo(int Id, int Lv);
