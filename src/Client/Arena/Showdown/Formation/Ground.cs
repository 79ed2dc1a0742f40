namespace Vantor.Arena.Bussiness;

/// <summary>Finds positions on the ground of the arena.</summary>
internal static class Ground
{
    private static readonly Plane _plane = new(Vector3.UnitY, 0);

    /// <summary>Returns the position on the ground at a point of the screen; null for the sky.</summary>
    public static Vector3? FindPosition(Vector2 point)
    {
        var ray = Camera.Main!.ScreenToRay(point);
        return ray.Meets(_plane, out var distance) ? ray.At(distance) : null;
    }
}
