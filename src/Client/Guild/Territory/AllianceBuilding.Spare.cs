namespace Vantor.Game.Alliance;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AllianceBuilding
{
    private readonly SceneObject?[] arrowArray = new SceneObject?[4];

    /// <summary>The cells that the latest new building takes.</summary>
    public Vector2 GetCreatebuildingSize() => CreatebuildingSize;

    /// <summary>Places for arrows around a building, one for each side. A building brings its own, so they are empty.</summary>
    public SceneObject?[] GetArrowArray() => arrowArray;

    /// <summary>Buildings of guilds stand on the bare ground: there is nothing to show or to hide.</summary>
    public void showAndHideMapFoundation(Vector2 pos, bool isShown)
    {
    }
}
