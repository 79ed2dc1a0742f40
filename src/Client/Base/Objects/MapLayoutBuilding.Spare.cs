namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Returns an array of four nulls. The arrows around a building aren't separate objects: they belong to the building's model.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
