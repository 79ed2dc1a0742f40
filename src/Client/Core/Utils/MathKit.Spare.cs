namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class MathKit
{
    /// <summary>Returns the squared distance from a point to a line segment.</summary>
    /// <param name="line">The segment from (X, Y) to (Z, W).</param>
    public static float PointToSegDistSquare(float p_x, float p_y, Vector4 line)
    {
        var point = new Vector2(p_x, p_y);
        var from = new Vector2(line.X, line.Y);
        var to = new Vector2(line.Z, line.W);
        var along = Vector2.Dot(to - from, point - from);
        if (along <= 0)
        {
            return Vector2.DistanceSquared(point, from);
        }
        var squaredLength = Vector2.DistanceSquared(from, to);
        return Vector2.DistanceSquared(point, along >= squaredLength ? to : from + ((to - from) * (along / squaredLength)));
    }
}
