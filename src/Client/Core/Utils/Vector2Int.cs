/*
 * Adds and subtracts grid positions by component, returning new values, and lets a tuple such as
 * (1, 2) stand for a position.
 */
namespace Vantor;

/// <summary>A position on a grid.</summary>
public readonly record struct Vector2Int(int x, int y)
{
    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.x + b.x, a.y + b.y);

    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.x - b.x, a.y - b.y);

    public static implicit operator Vector2Int((int x, int y) vector) => new(vector.x, vector.y);

    /// <summary>
    /// Floats hold whole numbers exactly only up to 16,777,216; larger coordinates may be rounded.
    /// </summary>
    public static implicit operator Vector2(Vector2Int vector) => new(vector.x, vector.y);

    public override string ToString() => $"({x}, {y})";
}
