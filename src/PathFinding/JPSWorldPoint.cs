namespace Vantor.PathFinding;

/// <summary>A position on a map, in whole units. A cell is several units wide.</summary>
public readonly record struct JPSWorldPoint(int x, int y);
