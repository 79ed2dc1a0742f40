namespace Vantor;

/// <content>Ready for use, called by nothing yet.</content>
public partial record struct Vector2Long
{
    public static readonly Vector2Long up = new(0, 1);
    public static readonly Vector2Long down = new(0, -1);
    public static readonly Vector2Long left = new(-1, 0);
    public static readonly Vector2Long right = new(1, 0);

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

    public static Vector2Long RoundToInt(Vector2 v) => new((int)MathF.Round(v.X), (int)MathF.Round(v.Y));

    public void Set(long newX, long newY)
    {
        x = newX;
        y = newY;
    }

    private static IndexOutOfRangeException OutOfRange(int index) => new($"Invalid Vector2Long index addressed: {index}!");
}
