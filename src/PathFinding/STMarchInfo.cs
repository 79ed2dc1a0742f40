namespace Vantor.PathFinding;

/// <summary>A corner of a path.</summary>
/// <param name="lenth">Length of the path up to this corner, times 1000. For example, 5000 if the path leads from x = 0 to x = 5.</param>
public readonly record struct STMarchInfo(JPSWorldPoint stWorldPoint, int lenth);
