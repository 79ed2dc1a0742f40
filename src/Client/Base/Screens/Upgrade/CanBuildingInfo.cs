namespace Vantor.UI.Build;

/// <summary>A building of which one more may be built at this level of the core.</summary>
public readonly record struct CanBuildingInfo(int Id, int Lv);
