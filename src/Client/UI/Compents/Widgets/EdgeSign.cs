namespace Vantor.UI.Compents;

/// <summary>Places signs at the edge of the screen for objects that are out of sight. The arrow in a sign's skin must point down.</summary>
public static class EdgeSign
{
    /// <summary>Maximum distance over which a sign glides. Over longer distances, it jumps.</summary>
    private const float _maxGlideDistance = 220;

    /// <summary>Part of the remaining distance that a sign glides in each frame.</summary>
    private const float _glideFraction = 0.3f;

    /// <summary>Finds the position at the edge for an object's sign. Returns false if the object is visible.</summary>
    /// <param name="worldPos">Position of the object.</param>
    /// <param name="border">Distance between the sign and the edge, in screen points.</param>
    /// <param name="screenPos">Position of the sign.</param>
    /// <param name="direction">Direction from the middle of the screen to the object.</param>
    public static bool GetScreenPos(Vector3 worldPos, float border, out Vector2 screenPos, out Vector2 direction)
    {
        (screenPos, direction) = (default, default);
        var camera = Camera.Main!;
        var viewportPoint = camera.WorldToViewportPoint(worldPos);
        if (viewportPoint is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: >= 0 })
        {
            return false;
        }
        if (viewportPoint.Z <= 0)
        {
            // Behind the camera, the projection is mirrored: Y is negated, and X is computed from the side on which the object is.
            var side = Vector3.Cross(camera.Transform.Forward, Vector3.Normalize(worldPos - camera.Transform.Position)).Y;
            viewportPoint = new Vector3(side + 0.5f, -viewportPoint.Y, viewportPoint.Z);
        }
        var point = new Vector2(viewportPoint.X, viewportPoint.Y) * Screen.Size;
        direction = Vector2.Normalize(point - (Screen.Size / 2));
        screenPos = Vector2.Clamp(point, new Vector2(border), Screen.Size - new Vector2(border));
        return true;
    }

    /// <summary>Moves a sign a little towards its new position. Call it in every frame.</summary>
    /// <param name="isShown">Whether the sign was already visible. A new one doesn't glide.</param>
    public static void GlideTo(this RectTransform sign, Vector2 position, bool isShown)
    {
        var offset = position - sign.AnchoredPosition;
        sign.AnchoredPosition = isShown && offset.Length() <= _maxGlideDistance ? sign.AnchoredPosition + (offset * _glideFraction) : position;
    }

    /// <summary>Returns the rotation with which the arrow points in a direction.</summary>
    public static Vector3 GetRotation(Vector2 direction) => new(0, 0, float.RadiansToDegrees(MathF.Atan2(direction.X, -direction.Y)));
}
