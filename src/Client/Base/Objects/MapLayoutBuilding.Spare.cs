namespace Vantor.Game.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Returns an array of four nulls, because the four arrows around a building are a single object.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
