namespace Vantor.PathFinding;

/// <summary>A corner of a path.</summary>
/// <param name="lenth">Length of the path up to this corner, in thousandths of the unit of positions.</param>
public readonly record struct STMarchInfo(JPSWorldPoint stWorldPoint, int lenth);
