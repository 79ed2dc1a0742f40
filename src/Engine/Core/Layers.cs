namespace Vantor.Engine;

/// <summary>The 32 layers by which cameras and rays choose objects. A mask has bit n set for layer n.</summary>
public static class Layers
{
    /// <summary>The mask of all layers.</summary>
    public const int All = -1;

    private static readonly string[] _names = new string[32];

    static Layers()
    {
        _names[0] = "Default";
        _names[5] = "UI";
    }

    public static void Define(int layer, string name) => _names[layer] = name;

    /// <summary>Returns the number of a layer, or -1 if the name is unknown.</summary>
    public static int Number(string name) => Array.IndexOf(_names, name);

    /// <summary>Returns the mask of several layers. Unknown names are left out.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
        {
            mask |= Number(name) is >= 0 and var layer ? 1 << layer : 0;
        }
        return mask;
    }
}
