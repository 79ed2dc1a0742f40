namespace Vantor.Game.WorldMap;

/// <summary>
/// An object that stays near the camera, such as a rock or a cloud. When it leaves the area around the camera on one side, it comes back on the other. A
/// few objects are therefore enough for the whole map.
/// </summary>
[ForContent]
public sealed class Drifting : Component
{
    /// <summary>Velocity along x and z, in scene units per second.</summary>
    public Vector2 Wind = new(-14, -9);

    /// <summary>
    /// Size of the area in which the object moves. Has to be so large that the camera never sees the object change sides. An area of almost 0 keeps
    /// the object in the middle of the view.
    /// </summary>
    public Vector2 Area = new(4600, 4200);

    private Vector3 _start;

    protected override void Started() => _start = Transform.Position;

    protected override void LateFrame()
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        Transform.Position = new Vector3(Wrap(_start.X + (Wind.X * Time.Now), middle.X, Area.X), _start.Y, Wrap(_start.Z + (Wind.Y * Time.Now), middle.Z, Area.Y));
    }

    /// <summary>Moves a coordinate by multiples of the area's size, so that it is at most half this size away from the middle.</summary>
    /// <param name="position">A double, because a large float would move the object in visible steps.</param>
    private static float Wrap(double position, float middle, float size) => (float)(position - (size * Math.Round((position - middle) / size)));
}
