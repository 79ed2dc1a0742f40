namespace Vantor.Engine.Tests;

/// <summary>Tests cameras and rays. Coordinates are left-handed, and screen points are measured from the lower left.</summary>
public sealed class CameraTests : IDisposable
{
    private readonly Headless _platform = new();

    public CameraTests() => Loop.Start(_platform);

    public void Dispose() => Loop.Stop();

    [Fact]
    public void Point_ahead_of_the_camera_is_in_the_middle_of_the_screen()
    {
        var camera = AddIslandCamera();
        // The point where the line of sight meets the ground: the camera looks down at 45 degrees.
        var ahead = camera.Transform.Position + (camera.Transform.Forward * (camera.Transform.Position.Y / MathF.Sin(MathF.PI / 4)));

        const float distance = 72; // the horizontal distance to this point equals the camera's height
        var distancePerAxis = distance * MathF.Sqrt(0.5f); // the camera looks along the diagonal between x and z
        Assert.Equal(-10 + distancePerAxis, ahead.X, 0.1f);
        Assert.Equal(-10 + distancePerAxis, ahead.Z, 0.1f);
        Assert.True(Vector3.Distance(camera.Transform.Right, new Vector3(0.7071f, 0, -0.7071f)) < 1e-3f);
        Assert.True(Vector3.Distance(camera.WorldToViewportPoint(ahead), new Vector3(0.5f, 0.5f, 101.8f)) < 0.1f); // the middle of the screen, and the distance
        Assert.True(camera.WorldToScreenPoint(ahead + camera.Transform.Right).X > Screen.Width / 2);
        Assert.True(camera.WorldToScreenPoint(camera.Transform.Position - camera.Transform.Forward).Z < 0); // a point behind the camera
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_points_convert_to_the_world_and_back(bool isOrthographic)
    {
        var camera = AddIslandCamera();
        camera.Orthographic = isOrthographic;
        var point = new Vector3(300, 700, 50);

        var world = camera.ScreenToWorldPoint(point);

        Assert.True(Vector3.Distance(point, camera.WorldToScreenPoint(world)) < 0.1f);
        var ray = camera.ScreenToRay(new Vector2(300, 700));
        Assert.True(Vector3.Cross(world - ray.Origin, ray.Direction).Length() < 0.01f);
    }

    [Fact]
    public void Ray_hits_the_nearest_collider_of_the_chosen_layers()
    {
        var far = AddBox("far", new Vector3(0, 0, 10));
        var near = AddBox("near", new Vector3(0, 0, 5));
        var farthest = AddBox("farthest", new Vector3(0, 0, 15));
        near.Owner.Layer = 9;
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);

        Assert.Equal(["near", "far", "farthest"], Picking.RaycastAll(ray).Select(hit => hit.Collider.Owner.Name));
        Assert.True(Picking.Raycast(ray, out var hit, layerMask: 1 << 0)); // without layer 9, which has the near box
        Assert.Equal((far, 9.5f, -Vector3.UnitZ), (hit.Collider, hit.Distance, hit.Normal));
        Assert.False(Picking.Raycast(ray, out hit, maxDistance: 3));
        Assert.Equal(Vector3.Zero, hit.Point);

        near.Transform.Position = new Vector3(0, 3, 5);
        Assert.True(Picking.Raycast(ray, out hit) && hit.Collider == far);
        near.Center = new Vector3(0, -3, 0); // the box is in the ray again, although its object isn't
        Assert.True(Picking.Raycast(ray, out hit) && hit.Collider == near);
        near.Center = Vector3.Zero;
        near.Transform.LocalScale = new Vector3(12);
        Assert.False(Picking.Raycast(ray, out hit) && hit.Collider == near); // the ray starts inside the box
        far.Enabled = farthest.Enabled = false;
        Assert.False(Picking.Raycast(ray, out _));
        near.Transform.LocalScale = Vector3.Zero;
        Assert.False(Picking.Raycast(new Ray(-5 * Vector3.UnitZ, Vector3.UnitZ), out _));
    }

    private static Camera AddIslandCamera()
    {
        var camera = new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(-10, 72, -10);
        camera.Transform.EulerAngles = new Vector3(45, 45, 0);
        camera.FieldOfView = 20;
        return camera;
    }

    private static BoxCollider AddBox(string name, Vector3 position)
    {
        var box = new SceneObject(name).AddComponent<BoxCollider>();
        box.Transform.Position = position;
        return box;
    }
}
