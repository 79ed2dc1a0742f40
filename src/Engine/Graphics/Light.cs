namespace Vantor.Engine;

/// <summary>A light that shines from far away along the forward axis of its object. Only the newest light tagged "mainLight" lights the world.</summary>
public sealed class Light : Component
{
    public const string MainTag = "mainLight";

    /// <summary>The default colour: warm daylight.</summary>
    public static readonly Color Sun = new(0.95f, 0.88f, 0.76f);

    public Color Color = Sun;
    public float Intensity = 1;

    /// <summary>Darkness of the flat shadows on the ground; 0 for no shadows.</summary>
    public float ShadowStrength = 0.3f;

    private static readonly List<Light> _active = [];

    /// <summary>The newest active light whose object is tagged as the main one, or null.</summary>
    public static Light? Main => _active.FindLast(static light => light.Owner.Tag == MainTag);

    /// <summary>Adds a light that is the main one until it is destroyed. After that, the world has its previous light again.</summary>
    /// <param name="direction">The direction in which the light shines.</param>
    public static Light AddMain(Transform? parent, Vector3 direction, Color color)
    {
        var light = new SceneObject("Sun", new Transform(), parent) { Tag = MainTag }.AddComponent<Light>();
        light.Transform.LookAt(light.Transform.Position + direction);
        light.Color = color;
        return light;
    }

    internal static void Reset() => _active.Clear();

    protected override void Activated() => _active.Add(this);

    protected override void Deactivated() => _active.Remove(this);
}
