namespace Vantor.Engine;

/// <summary>How much drawing may cost. See also <see cref="Screen.WorldScale"/> and <see cref="Bloom"/>.</summary>
public static class GraphicsQuality
{
    private static readonly PropertyId _reflection = "_Reflection";

    /// <summary>0, without shadows, to 5.</summary>
    public static int Level { get; set; } = 3;

    public static bool HasShadows => Level > 0;

    /// <summary>Samples a pixel, for smooth edges.</summary>
    public static int Samples => Level switch
    {
        >= 4 => 8,
        3 => 4,
        2 => 2,
        _ => 1,
    };

    /// <summary>The sky shows in the sea.</summary>
    public static bool WaterReflects
    {
        get => Shader.Globals.GetFloat(_reflection) > 0;
        set => Shader.Globals.SetFloat(_reflection, value ? 1 : 0);
    }

    internal static void Reset() => (Level, WaterReflects) = (3, true);
}
