namespace Vantor.PathFinding;

/// <summary>A point of a path.</summary>
/// <param name="lenth">How long the path is up to here, in thousandths of a step.</param>
public readonly record struct STMarchInfo(JPSWorldPoint stWorldPoint, int lenth);
