namespace Vantor.UI.Compents;

/// <summary>Signs at the edge of the screen, for what is out of sight. Their arrows look down as they are made.</summary>
public static class EdgeSign
{
    /// <summary>Shorter ways are glided, a part of the rest each time.</summary>
    private const float _jump = 220;
    private const float _glide = 0.3f;

    private const float _least = 0.001f;

    /// <param name="border">Screen points between the sign and the edge.</param>
    /// <param name="screenPos">Where the sign stands.</param>
    /// <param name="direction">From the middle of the screen.</param>
    /// <returns>False for a point that is seen, and needs no sign.</returns>
    public static bool GetScreenPos(Vector3 worldPos, float border, out Vector2 screenPos, out Vector2 direction)
    {
        (screenPos, direction) = (default, default);
        var seen = Camera.Main!.WorldToViewportPoint(worldPos);
        if (seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: >= 0 })
        {
            return false;
        }
        var middle = Screen.Size / 2;
        var way = (new Vector2(seen.X, seen.Y) * Screen.Size) - middle;
        direction = Vector2.Normalize(seen.Z < 0 ? -way : way); // behind the camera everything is upside down
        var room = middle - new Vector2(border);
        screenPos = middle + (direction * MathF.Min(room.X / MathF.Max(MathF.Abs(direction.X), _least), room.Y / MathF.Max(MathF.Abs(direction.Y), _least)));
        return true;
    }

    /// <param name="isShown">One that comes anew is there at once.</param>
    public static void GlideTo(this RectTransform sign, Vector2 place, bool isShown)
    {
        var way = place - sign.AnchoredPosition;
        sign.AnchoredPosition = isShown && way.Length() <= _jump ? sign.AnchoredPosition + (way * _glide) : place;
    }

    /// <summary>The turn that lets the arrow point there.</summary>
    public static Vector3 TurnTo(Vector2 direction) => new(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.X, -direction.Y)));
}
