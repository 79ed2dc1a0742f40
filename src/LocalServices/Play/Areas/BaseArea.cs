using BuildingMsg;

namespace Vantor.LocalServices;

/// <summary>The home base: its buildings, the kinds that are unlocked, and the saved layouts.</summary>
internal sealed class BaseArea(Session session) : Area(session)
{
    public override void Enter()
    {
        var owner = Player.Role.UserId;
        var buildings = new MSG_DBSERVER_BUILDINFO { UserId = owner, SrcUserId = owner, DataLen = Player.Buildings.Count };
        buildings.Data.Add(Player.Buildings.Select(Describe));
        Send(buildings);
        Send(Player.UnlockedBuildings);
        Send(Player.Layouts);
    }

    private MSG_DBSERVER_BUILDINFO_DATA Describe(PlacedBuilding building) => new()
    {
        IndexId = (uint)building.IndexId,
        BuildingId = (uint)building.BuildingId,
        PosX = (uint)building.X,
        PosY = (uint)building.Y,
        LevelId = (ushort)building.Level,
        EndTime = (uint)Math.Max(0, building.DoneAt - Clock.Seconds),
    };
}
