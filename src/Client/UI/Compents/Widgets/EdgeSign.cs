namespace Vantor.UI.Compents;

/// <summary>Signs at the edge of the screen, for what is out of sight. Their arrows look down as they are made.</summary>
public static class EdgeSign
{
    /// <summary>Shorter ways are glided, a part of the rest each time.</summary>
    private const float _jump = 220;
    private const float _glide = 0.3f;

    /// <summary>The sign stands beside the point as far as the edge lets it. What is behind the camera is mirrored, and its side tells where it is.</summary>
    /// <param name="border">Screen points between the sign and the edge.</param>
    /// <param name="screenPos">Where the sign stands.</param>
    /// <param name="direction">From the middle of the screen.</param>
    /// <returns>False for a point that is seen, and needs no sign.</returns>
    public static bool GetScreenPos(Vector3 worldPos, float border, out Vector2 screenPos, out Vector2 direction)
    {
        (screenPos, direction) = (default, default);
        var camera = Camera.Main!;
        var seen = camera.WorldToViewportPoint(worldPos);
        if (seen is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: >= 0 })
        {
            return false;
        }
        if (seen.Z <= 0)
        {
            var side = Vector3.Cross(camera.Transform.Forward, Vector3.Normalize(worldPos - camera.Transform.Position)).Y;
            seen = new Vector3(side + 0.5f, -seen.Y, seen.Z);
        }
        var point = new Vector2(seen.X, seen.Y) * Screen.Size;
        direction = Vector2.Normalize(point - (Screen.Size / 2));
        screenPos = Vector2.Clamp(point, new Vector2(border), Screen.Size - new Vector2(border));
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
