namespace Vantor.PathFinding;

/// <summary>A place on a map, in its smallest steps.</summary>
public readonly record struct JPSWorldPoint(int x, int y);
