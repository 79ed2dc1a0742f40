using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <summary>
/// The guild's territory, on the main camera. It is arranged like a layout of the player's own base, on the same ground, with the
/// guild's buildings; and new ones are built here.
/// </summary>
public sealed class AllianceCreateView : MapLayoutView
{
    private const int _core = 101;

    /// <summary>The number of a building that the server doesn't know yet.</summary>
    private const int _new = 0;

    /// <summary>It is always in blossom, so nobody takes it for his own island.</summary>
    private static readonly Color[] _trees = [Color.Parse("#F4B6CC"), Color.Parse("#F7CBDA"), Color.Parse("#EE9DBB"), Color.Parse("#57A84F")];

    private bool _isPlacing;

    internal override bool IsPlacing => _isPlacing;

    internal override MapLayoutMsg Messages { get; } = new GuildBuildingMsg();

    protected override Color[]? Trees => _trees;

    protected override bool IsOwnBase => false;

    public static new AllianceCreateView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<AllianceCreateView>();

    public override Vector2 GetVerticesUI(int ServerId) => mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
        .GetVerticesUIGuild(ServerId, mapObj.Transform, _mapData.GetMapLayoutGrid(), mainCamera, can);

    protected override void Created() => this.Hear(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, (_, data) =>
    {
        if (data is BuildingData building)
        {
            ShowWork(building);
        }
    });

    /// <summary>A new building, in the player's hand until he confirms it. False where there is no room.</summary>
    public bool CreateBuilding(int building)
    {
        var placed = new SM_AddBuilding { SeverID = _new, BuildingID = building };
        _isPlacing = CreateBuilding(placed);
        if (_isPlacing)
        {
            Send(SysMessageTypes.SMT_GuildBuilding_CreateMove, 0, placed);
        }
        return _isPlacing;
    }

    public override void ConfirmBuilding(bool create)
    {
        _isPlacing = false;
        if (!create)
        {
            DelBuilding(_new);
            Post(SysMessageTypes.SMT_GuildBuilding_UnCreate);
        }
    }

    /// <param name="building">As the server has built it; null when it hasn't.</param>
    public void SeverConfirmBuilding(SM_AddBuilding? building)
    {
        DelBuilding(_new);
        if (building != null)
        {
            Put(building);
            ClearLand();
        }
    }

    public override void EmptyBuilding()
    {
        _isPlacing = false;
        base.EmptyBuilding();
    }

    /// <summary>The table counts in pairs of cells.</summary>
    internal override BuildingBaseInfo? InfoOf(int buildingID) =>
        SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(buildingID) is { } info ? new BuildingBaseInfo { Width = (byte)(info.Width * 2), Height = (byte)(info.Height * 2), Race = 1 } : null;

    internal override bool MayStand(Vector2 place, Vector2 size, bool isSmall) => MapVerify.GetInstance().IsCreatebuildingLayout(place, size, true);

    internal override void OnLifted(int severID) => Send(SysMessageTypes.SMT_GuildBuilding_StartMove, 0, severID);

    internal override void OnMoved(MapGridData building, bool isFitting)
    {
        if (_isPlacing)
        {
            Send(SysMessageTypes.SMT_GuildBuilding_CreateMove, isFitting ? 0 : 1, building.ToMessage());
        }
    }

    internal override void OnPlaced(MapGridData building)
    {
        if (building.SeverID != _new)
        {
            Send(SysMessageTypes.SMT_GuildBuilding_Move, 0, building.ToMessage());
        }
    }

    protected override bool IsCore(int buildingID) => buildingID == _core;

    private static void Send(SysMessageTypes kind, int result, object data) => SysMessageMgr.GetInstance().SendMessage(kind, result, data);

    /// <summary>Work has begun or ended on a building.</summary>
    private void ShowWork(BuildingData building)
    {
        const int smallCells = 4;
        const int mediumCells = 6;
        var thing = StandingBuilding.Find(mapObj == null ? null : mapObj.Transform, building.IndexId);
        if (thing == null)
        {
            return;
        }
        if (building.SecondsLeft > 0)
        {
            BuildingController.BeginWork(thing, InfoOf(building.BuildingId)?.Width switch { <= smallCells => 0, <= mediumCells => 3, _ => 4 }, default);
        }
        else
        {
            _buildings.EndWork(thing, building.BuildingId);
        }
    }
}
