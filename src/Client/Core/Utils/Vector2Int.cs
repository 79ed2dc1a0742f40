namespace Vantor;

/// <summary>A position on a grid.</summary>
public readonly record struct Vector2Int(int x, int y)
{
    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.x + b.x, a.y + b.y);

    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.x - b.x, a.y - b.y);

    public static implicit operator Vector2Int((int x, int y) place) => new(place.x, place.y);

    public static implicit operator Vector2(Vector2Int place) => new(place.x, place.y);

    public override string ToString() => $"({x}, {y})";
}
