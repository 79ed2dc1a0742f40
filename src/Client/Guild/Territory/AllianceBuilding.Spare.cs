using Vantor.Game.Map;

namespace Vantor.Game.Alliance;

/// <content>These members are ready for use, but nothing calls them yet: <see cref="AllianceCreateView"/> creates new buildings itself.</content>
public sealed partial class AllianceBuilding
{
    private readonly GuildBuildingMsg _messages = new();

    private protected override BaseGrid Grid => MapData.GetInstance().allianceGrid;

    /// <summary>Creates a new building in the free place that is nearest to the middle of the territory, and tells the screens where it is.</summary>
    /// <inheritdoc/>
    public override SceneObject CreateBuilding(int buildingID, short level, Camera camera, SceneObject gridG, SceneObject gridR, Transform parent, out bool isFitting)
    {
        var building = base.CreateBuilding(buildingID, level, camera, gridG, gridR, parent, out isFitting);
        var record = MapData.GetInstance().GetCreateBuildingInfo();
        _messages.Send_CreateMoveBuilding_Msg(buildingID, record.posX, record.posY, isFitting);
        return building;
    }

    /// <summary>Returns the middle of a building, relative to the middle of its first cell.</summary>
    public override Vector3 largeGridOrigin(Vector2 buildingSize) => CenterOf(Vector2.Zero, buildingSize - Vector2.One, 0);
}
