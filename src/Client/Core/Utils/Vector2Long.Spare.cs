/*
 * Calculates with pairs of longs and converts them from and to float vectors. Operators and static
 * methods return new pairs, while the indexer's setter, Set, Clamp and the one-argument Scale
 * overwrite the pair they are called on, so calling them on a copy leaves the source unchanged.
 * Distance builds on subtraction and magnitude, and Clamp on Min and Max.
 */
namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial record struct Vector2Long
{
    public static readonly Vector2Long up = new(0, 1);
    public static readonly Vector2Long down = new(0, -1);
    public static readonly Vector2Long left = new(-1, 0);
    public static readonly Vector2Long right = new(1, 0);
    public static readonly Vector2Long zero = new(0, 0);

    public long this[int index]
    {
        readonly get => index switch
        {
            0 => x,
            1 => y,
            _ => throw OutOfRange(index),
        };
        set
        {
            switch (index)
            {
                case 0:
                    x = value;
                    break;
                case 1:
                    y = value;
                    break;
                default:
                    throw OutOfRange(index);
            }
        }
    }

    public static Vector2Long Scale(Vector2Long a, Vector2Long b) => a * b;

    /// <summary>
    /// Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4. The cast limits results to the
    /// range of int.
    /// </summary>
    public static Vector2Long RoundToInt(Vector2 v) => new((int)MathF.Round(v.X), (int)MathF.Round(v.Y));

    public void Set(long newX, long newY)
    {
        x = newX;
        y = newY;
    }

    private static IndexOutOfRangeException OutOfRange(int index) => new($"Invalid Vector2Long index addressed: {index}!");

    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);

    /// <summary>
    /// The sum must fit in a long: two components of 2 billion give 8e18, below the limit of about
    /// 9.2e18.
    /// </summary>
    public readonly long sqrMagnitude => (x * x) + (y * y);

    public static float Distance(Vector2Long a, Vector2Long b) => (a - b).magnitude;

    public static Vector2Long Min(Vector2Long a, Vector2Long b) => new(Math.Min(a.x, b.x), Math.Min(a.y, b.y));

    public static Vector2Long Max(Vector2Long a, Vector2Long b) => new(Math.Max(a.x, b.x), Math.Max(a.y, b.y));

    /// <summary>
    /// Rounds down for negatives too: -1.5 gives -2, where a bare cast would give -1.
    /// </summary>
    public static Vector2Long FloorToInt(Vector2 v) => new((int)MathF.Floor(v.X), (int)MathF.Floor(v.Y));

    public static Vector2Long CeilToInt(Vector2 v) => new((int)MathF.Ceiling(v.X), (int)MathF.Ceiling(v.Y));

    public static Vector2Long operator +(Vector2Long a, Vector2Long b) => new(a.x + b.x, a.y + b.y);

    public static Vector2Long operator -(Vector2Long a, Vector2Long b) => new(a.x - b.x, a.y - b.y);

    public static Vector2Long operator *(Vector2Long a, Vector2Long b) => new(a.x * b.x, a.y * b.y);

    public static Vector2Long operator *(Vector2Long a, long d) => new(a.x * d, a.y * d);

    public static implicit operator Vector2(Vector2Long v) => new(v.x, v.y);

    public void Scale(Vector2Long scale) => this *= scale;

    /// <summary>
    /// The upper limit is applied last, so it wins if the limits cross: 5 with min 10 and max 3
    /// becomes 10, then 3.
    /// </summary>
    public void Clamp(Vector2Long min, Vector2Long max) => this = Min(max, Max(min, this));
}
