namespace Vantor.Engine;

/// <summary>Hides what of the subtree lies outside the element's rectangle. Touches outside don't count.</summary>
public sealed class RectMask : Component
{
}
