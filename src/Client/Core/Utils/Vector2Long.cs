namespace Vantor;

/// <summary>A pair of whole numbers, such as current and maximum hit points.</summary>
public partial record struct Vector2Long(long x, long y)
{
    public static readonly Vector2Long zero = new(0, 0);
    public static readonly Vector2Long one = new(1, 1);

    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);

    public readonly long sqrMagnitude => (x * x) + (y * y);

    public static float Distance(Vector2Long a, Vector2Long b) => (a - b).magnitude;

    public static Vector2Long Min(Vector2Long a, Vector2Long b) => new(Math.Min(a.x, b.x), Math.Min(a.y, b.y));

    public static Vector2Long Max(Vector2Long a, Vector2Long b) => new(Math.Max(a.x, b.x), Math.Max(a.y, b.y));

    public static Vector2Long FloorToInt(Vector2 v) => new((int)MathF.Floor(v.X), (int)MathF.Floor(v.Y));

    public static Vector2Long CeilToInt(Vector2 v) => new((int)MathF.Ceiling(v.X), (int)MathF.Ceiling(v.Y));

    public static Vector2Long operator +(Vector2Long a, Vector2Long b) => new(a.x + b.x, a.y + b.y);

    public static Vector2Long operator -(Vector2Long a, Vector2Long b) => new(a.x - b.x, a.y - b.y);

    public static Vector2Long operator *(Vector2Long a, Vector2Long b) => new(a.x * b.x, a.y * b.y);

    public static Vector2Long operator *(Vector2Long a, long d) => new(a.x * d, a.y * d);

    public static implicit operator Vector2(Vector2Long v) => new(v.x, v.y);

    public void Scale(Vector2Long scale) => this *= scale;

    public void Clamp(Vector2Long min, Vector2Long max) => this = Min(max, Max(min, this));

    public override readonly int GetHashCode() => x.GetHashCode() ^ (y.GetHashCode() << 2);

    public override readonly string ToString() => $"({x}, {y})";
}
