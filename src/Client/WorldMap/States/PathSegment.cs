namespace Vantor.Game.WorldMap.States;

/// <summary>A straight part of a path.</summary>
/// <param name="costTime">Seconds.</param>
public readonly record struct PathSegment(Vector3 begin, Vector3 end, float length, float costTime);
