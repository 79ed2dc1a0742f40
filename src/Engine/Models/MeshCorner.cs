namespace Vantor.Engine;

/// <summary>A corner of a triangle with a colour of its own, for surfaces with more than one colour.</summary>
public readonly record struct MeshCorner(Vector3 Position, Color Color, Vector2 Uv);
