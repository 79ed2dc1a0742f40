namespace Vantor.Engine;

/// <summary>A light that shines from far away along the forward axis of its object. Only the light tagged "mainLight" lights the world.</summary>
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

    /// <summary>The active light whose object is tagged as the main one, or null.</summary>
    public static Light? Main
    {
        get
        {
            foreach (var light in _active)
            {
                if (light.Owner.Tag == MainTag)
                {
                    return light;
                }
            }
            return null;
        }
    }

    internal static void Reset() => _active.Clear();

    protected override void Activated() => _active.Add(this);

    protected override void Deactivated() => _active.Remove(this);
}
