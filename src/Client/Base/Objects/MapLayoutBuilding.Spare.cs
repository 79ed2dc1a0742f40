namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Returns an array of four nulls, because the four arrows around a building are a single object.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
