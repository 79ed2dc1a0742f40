namespace Vantor.PathFinding;

/// <summary>A position on a map, in whole units.</summary>
public readonly record struct JPSWorldPoint(int x, int y);
