namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class MapLayoutBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>Returns the arrows around a building, one for each side. They are always null, because a building has its own arrows.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;
}
