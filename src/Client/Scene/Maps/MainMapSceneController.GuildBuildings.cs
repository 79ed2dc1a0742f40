using Vantor.Game.WorldMap;
using Vantor.Sys.Building.Data;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Buildings of guilds on the world map. Their numbers are the guild's place there x 10,000 + the building's number.</summary>
public sealed partial class MainMapSceneController
{
    public const int GuildFactor = 10_000;

    private const float _tipBelow = 50;

    /// <summary>From a mesh's own size to a cell's.</summary>
    private const float _meshScale = 0.085f;

    private static MainMap? Map => MainMapSys.GetInstance().map;

    public BuildingData? GetBuildingData(int ServerId) => Map.Ask(map => map.GetGuildBuilding(ServerId / GuildFactor, ServerId % GuildFactor));

    public Vector2 GetPositionUI(int ServerId, bool direction)
    {
        var place = View(ServerId, direction ? "UIGDDown" : "UIGDUp");
        return place == null ? default : UIMgr.instance.GetUIPosition(place.Position) - new Vector2(0, direction ? _tipBelow : 0);
    }

    public Vector2 GetVerticesUI(int ServerId)
    {
        var model = View(ServerId, "GD/BuildingGD/building");
        if (model == null)
        {
            return default;
        }
        var top = ShowVertex(model.Owner);
        for (var i = 0; i < model.ChildCount; i++)
        {
            top = MathF.Max(top, ShowVertex(model.Child(i).Owner));
        }
        var cells = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(GetBuildingData(ServerId)?.BuildingId ?? 0)?.Height ?? 0;
        return UIMgr.instance.GetUIPosition(model.Position + new Vector3(0, (top + (2 * cells)) * GuildView.Scale, 0));
    }

    public void UpgradeOverCallback(int ServerId)
    {
    }

    private static float ShowVertex(SceneObject model)
    {
        var shape = model.GetComponent<MeshRenderer>();
        return shape == null || shape.Mesh == null ? 0 : shape.Mesh.Bounds.Size.Y * _meshScale;
    }

    private static Transform? View(int serverId, string place)
    {
        var building = Map.Ask(map => map.GetGuildBuildingView(serverId / GuildFactor, serverId % GuildFactor));
        return building == null ? null : building.Find(place);
    }
}
