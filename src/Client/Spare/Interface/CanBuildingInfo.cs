namespace Vantor.UI.Build;

/// <summary>A kind of building, and the core level at which another building of the kind is allowed; 0 if no level allows one.</summary>
public readonly record struct CanBuildingInfo(int Id, int Lv);
