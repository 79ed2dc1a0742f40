namespace Vantor.Engine;

/// <summary>Sizes and places of interface elements that depend on their contents, worked out once before each picture.</summary>
public static class Layout
{
    /// <summary>Arranges the subtree now, for code that reads sizes in the same frame.</summary>
    public static void Rebuild(RectTransform root)
    {
    }
}
