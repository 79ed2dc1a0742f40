namespace Vantor.Engine;

/// <summary>A corner with values of its own, for surfaces that aren't flat in colour.</summary>
public readonly record struct MeshCorner(Vector3 Position, Color Color, Vector2 Uv);
