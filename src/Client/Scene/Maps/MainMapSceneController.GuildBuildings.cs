using Vantor.Game.Building;
using Vantor.Game.WorldMap;
using Vantor.Sys.Building.Data;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <content>The buildings of guilds on the world map.</content>
public sealed partial class MainMapSceneController
{
    /// <summary>The id of a guild's building is the guild's id times this number, plus the building's number.</summary>
    public const int GuildFactor = 10_000;

    private const float _spaceAboveButtons = 50;

    private static MainMap? Map => MainMapSys.GetInstance().map;

    /// <summary>Returns a guild's building on the world map; null if it isn't known.</summary>
    /// <param name="ServerId">The guild's id times <see cref="GuildFactor"/>, plus the building's number.</param>
    public BuildingData? GetBuildingData(int ServerId) => Map.IfThere(map => map.GetGuildBuilding(ServerId / GuildFactor, ServerId % GuildFactor));

    /// <summary>Returns the screen position for buttons at a building: below it if <paramref name="direction"/> is true, else above it.</summary>
    public Vector2 GetPositionUI(int ServerId, bool direction)
    {
        var anchor = FindPart(ServerId, direction ? "UIGDDown" : "UIGDUp");
        return anchor == null ? default : GetFinalUIPosition(anchor.Position) - new Vector2(0, direction ? _spaceAboveButtons : 0);
    }

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    public Vector2 GetVerticesUI(int ServerId)
    {
        var model = FindPart(ServerId, "GD/BuildingGD/building");
        return model == null || GetBuildingData(ServerId) is not { } building ? default
            : GetFinalUIPosition(model.Position + new Vector3(0, BuildingUIController.GetTipHeight(model, building.BuildingId) * GuildView.Scale, 0));
    }

    /// <summary>Does nothing when a building is finished, because the world map only shows the buildings.</summary>
    public void UpgradeOverCallback(int ServerId)
    {
    }

    /// <summary>Returns where a point will be on the screen once the camera has stopped moving, so that buttons don't move away from the finger.</summary>
    private static Vector2 GetFinalUIPosition(Vector3 point) => UIMgr.instance.GetUIPosition(point - WorldMapCameraImpl.GetInstance().remainingWay);

    private static Transform? FindPart(int serverId, string path)
    {
        var building = Map.IfThere(map => map.GetGuildBuildingView(serverId / GuildFactor, serverId % GuildFactor));
        return building == null ? null : building.Find(path);
    }
}
