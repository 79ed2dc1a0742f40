namespace Vantor.Engine;

/// <summary>
/// The component on the outermost object of a skin. Arranges the layout as soon as the object is active in the scene, because code may
/// read sizes right after it has created a screen.
/// </summary>
public sealed class SkinRoot : Component
{
    protected override void Created()
    {
        if (Transform is RectTransform element)
        {
            Layout.Rebuild(element);
        }
    }
}
