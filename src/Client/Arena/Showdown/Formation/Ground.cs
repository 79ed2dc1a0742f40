namespace Vantor.Arena.Bussiness;

/// <summary>Finds positions on the ground of the arena.</summary>
internal static class Ground
{
    private static readonly Plane _sand = new(Vector3.UnitY, 0);

    /// <summary>Returns the position on the ground at a point of the screen; null for the sky.</summary>
    public static Vector3? Under(Vector2 point)
    {
        var sight = Camera.Main!.ScreenToRay(point);
        return sight.Meets(_sand, out var distance) ? sight.At(distance) : null;
    }
}
