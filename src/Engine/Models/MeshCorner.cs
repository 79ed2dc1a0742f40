namespace Vantor.Engine;

/// <summary>A corner of a triangle with a colour of its own, for surfaces with more than one colour.</summary>
/// <param name="Uv">Position in the texture, or two other numbers for the shader.</param>
public readonly record struct MeshCorner(Vector3 Position, Color Color, Vector2 Uv);
