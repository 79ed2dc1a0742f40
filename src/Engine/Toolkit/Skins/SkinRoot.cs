namespace Vantor.Engine;

/// <summary>
/// Stands on the outermost object of a skin and arranges it as soon as it is in the scene: code that has just made a
/// screen reads its sizes in the next statement.
/// </summary>
public sealed class SkinRoot : Component
{
    protected override void Created()
    {
        if (Transform is RectTransform place)
        {
            Layout.Rebuild(place);
        }
    }
}
