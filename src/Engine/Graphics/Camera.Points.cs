namespace Vantor.Engine;

/// <content>
/// The part of the camera that converts between world, viewport and screen points. Screen points have their origin at the lower
/// left, and viewport points run from 0 to 1. The z of both is the distance in front of the camera, negative behind it.
/// </content>
public sealed partial class Camera
{
    /// <summary>Converts a world position to a viewport point: x and y from 0 to 1, z the distance in front of the camera.</summary>
    public Vector3 WorldToViewportPoint(Vector3 world)
    {
        var inCamera = Vector3.Transform(world, WorldToCamera);
        var clip = Vector4.Transform(inCamera, ProjectionMatrix);
        var divisor = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3((clip.X / divisor * 0.5f) + 0.5f, (clip.Y / divisor * 0.5f) + 0.5f, inCamera.Z);
    }

    /// <summary>Converts a viewport point, whose z is the distance in front of the camera, to a world position.</summary>
    public Vector3 ViewportToWorldPoint(Vector3 viewport)
    {
        var (near, far) = GetSightLine(viewport.X, viewport.Y);
        var inCamera = near + ((far - near) * ((viewport.Z - near.Z) / (far.Z - near.Z)));
        return Transform.Position + Vector3.Transform(inCamera, Transform.Rotation);
    }

    /// <summary>Returns the line of sight through a viewport point, whose x and y run from 0 to 1.</summary>
    public Ray ViewportToRay(Vector2 viewport)
    {
        var (near, far) = GetSightLine(viewport.X, viewport.Y);
        var rotation = Transform.Rotation;
        return new Ray(Transform.Position + Vector3.Transform(near, rotation), Vector3.Transform(far - near, rotation));
    }

    /// <summary>Converts a world position to a screen point, whose z is the distance in front of the camera.</summary>
    public Vector3 WorldToScreenPoint(Vector3 world) => WorldToViewportPoint(world) * new Vector3(TargetSize, 1);

    /// <summary>Converts a screen point, whose z is the distance in front of the camera, to a world position.</summary>
    public Vector3 ScreenToWorldPoint(Vector3 screen) => ViewportToWorldPoint(screen / new Vector3(TargetSize, 1));

    /// <summary>Returns the line of sight through a screen point.</summary>
    public Ray ScreenToRay(Vector2 screen) => ViewportToRay(screen / TargetSize);

    /// <summary>Returns the point with the height 0 that is seen at a screen point; null if only the sky is seen there.</summary>
    public Vector3? ScreenToGround(Vector2 screen)
    {
        var ray = ScreenToRay(screen);
        return ray.Meets(new Plane(Vector3.UnitY, 0), out var distance) ? ray.At(distance) : null;
    }

    /// <summary>Returns the points at which the line of sight through a viewport point meets the near and the far plane, in camera space.</summary>
    private (Vector3 Near, Vector3 Far) GetSightLine(float x, float y)
    {
        Matrix4x4.Invert(ProjectionMatrix, out var inverse);
        var near = Vector4.Transform(new Vector3((x * 2) - 1, (y * 2) - 1, 0), inverse);
        var far = Vector4.Transform(new Vector3((x * 2) - 1, (y * 2) - 1, 1), inverse);
        return (new Vector3(near.X, near.Y, near.Z) / near.W, new Vector3(far.X, far.Y, far.Z) / far.W);
    }
}
