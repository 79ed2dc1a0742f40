using Vantor.Game.Alliance;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a guild's territory: its buildings on an island.</summary>
public sealed class GuildView : UnitView
{
    /// <summary>Scale of the buildings, compared with their size on a player's island.</summary>
    public const float Scale = 10;

    /// <summary>Id of the core in every territory.</summary>
    private const int _coreIndex = 1;

    /// <summary>Id of the model of the land in WorldMapRes.json.</summary>
    private const int _landAsset = 5006;

    /// <summary>Distance from the middle of the outermost building to the shore, before scaling.</summary>
    private const float _margin = 11;

    /// <summary>Height of the land if the distance from its middle to the shore is 1.</summary>
    private const float _height = 0.0435f;

    // Values that tell the core's shaders whose territory it is.
    private const int _ownGuild = 1;
    private const int _otherGuild = 2;

    /// <summary>The displayed buildings, by their ids.</summary>
    public Dictionary<int, GuildBuildingView> buildingViewDict { get; } = [];

    protected override int Layer => 18; // the layer of all territories

    /// <summary>Loads the buildings and their island. Shows nothing if the guild has no core.</summary>
    public override void SetupRenderObj(UnitData data)
    {
        var guild = (GuildData)data;
        SM_AddBuilding[] records = [.. guild.buildingDatas.Values.Select(static building => new SM_AddBuilding
        {
            SeverID = building.indexId,
            BuildingID = building.id,
            Level = (short)building.level,
            posX = (short)building.posX,
            posY = (short)building.posY,
        })];
        var buildings = AllianceBuilding.GetInstance().AddHome(records, (int)guild.id);
        if (!buildings.TryGetValue(_coreIndex, out var core))
        {
            WorldMapSystem.LogError("The territory of guild {0} isn't shown, because it has no core", guild.id);
            return;
        }
        var allBuildings = core.Transform.Parent!;
        var middle = core.Transform.LocalPosition;
        var radius = 0f;
        foreach (var (index, building) in buildings)
        {
            // Turned by 180 degrees, like the models of the buildings. Together with IslandTurn, this shows the territory as its editor does.
            building.Transform.LocalPosition = middle - building.Transform.LocalPosition;
            radius = MathF.Max(radius, building.Transform.LocalPosition.Length());
            var view = building.GetOrAddComponent<GuildBuildingView>();
            view.Fill(guild.id, guild.buildingDatas[index]);
            if (SysMgr.GetInstance().SecondsUntil(view.overTime) > 0)
            {
                AllianceBuilding.BeginWork(building, view.buildingId); // when the work is done, the server sends the territory again
            }
            buildingViewDict[index] = view;
        }
        SetCampSideView();
        var landScale = (radius + _margin) * Scale;
        AttachModel(EViewGo.Building, allBuildings.Owner, Transform);
        allBuildings.LocalPosition = new Vector3(0, landScale * _height, 0);
        allBuildings.LocalEulerAngles = new Vector3(0, IslandTurn, 0);
        allBuildings.LocalScale = new Vector3(Scale);
        LoadModel(_landAsset, land => AttachIsland(land, landScale));
    }

    public override void CleanRenderObj()
    {
        buildingViewDict.Clear();
        base.CleanRenderObj();
    }

    /// <summary>Gives the buildings of other guilds the roof colour of strangers.</summary>
    private void SetCampSideView()
    {
        var core = buildingViewDict[_coreIndex];
        var isOwn = layerView.logic.mapLogic.data.homeLayerData.self?.guild?.gId == core.guildId;
        core.SetCampIndex(isOwn ? _ownGuild : _otherGuild);
        if (!isOwn)
        {
            PaintAsStranger(core.Transform.Parent!.Owner); // all buildings have this parent
        }
    }
}
