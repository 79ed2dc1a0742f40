namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Returns four empty entries, one for each side of a building. The arrows around a building are part of the building's own object.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
