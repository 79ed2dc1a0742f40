namespace Vantor.Engine;

/// <summary>The values that all shaders get while one camera draws.</summary>
internal readonly struct GpuView
{
    /// <summary>The direction in which the light shines if the scene has no main light.</summary>
    private static readonly Vector3 _defaultLight = Vector3.Normalize(new Vector3(0.45f, -1, 0.65f));

    /// <summary>Matrix that converts the engine's depths, from 0 to 1, to those of OpenGL, from -1 to 1.</summary>
    private static readonly Matrix4x4 _toOpenGl = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    /// <summary>Matrix for positions relative to the camera. In the world's own coordinates, large numbers would make depths too coarse.</summary>
    public readonly Matrix4x4 ViewProjection;
    public readonly Vector4 CameraPosition;

    /// <summary>The direction in which the light shines.</summary>
    public readonly Vector4 LightDirection;

    /// <summary>Red, green and blue of the light, and the opacity of shadows.</summary>
    public readonly Vector4 LightColor;

    /// <summary>Seconds of game time in the first number; the others are 0.</summary>
    public readonly Vector4 Time;

    /// <summary>Whether the picture is mirrored, so that front faces are counter-clockwise.</summary>
    public readonly bool IsMirrored;

    public GpuView(Camera camera, Light? light)
    {
        var projection = camera.ProjectionMatrix;
        ViewProjection = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(camera.Transform.Rotation)) * projection * _toOpenGl;
        IsMirrored = projection.M11 * projection.M22 < 0;
        CameraPosition = new Vector4(camera.Transform.Position, 1);
        Time = new Vector4((float)Engine.Time.Now, 0, 0, 0);
        if (light == null)
        {
            (LightDirection, LightColor) = (new Vector4(_defaultLight, 0), new Vector4(Light.Sun.R, Light.Sun.G, Light.Sun.B, 0));
            return;
        }
        LightDirection = new Vector4(light.Transform.Forward, 0);
        LightColor = new Vector4(new Vector3(light.Color.R, light.Color.G, light.Color.B) * light.Intensity, light.ShadowStrength);
    }
}
