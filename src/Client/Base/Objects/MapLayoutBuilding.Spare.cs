namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Places for arrows around a building, one for each side. A building brings its own, so they are empty.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
