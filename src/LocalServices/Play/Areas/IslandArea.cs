using BuildingMsg;
using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The player's island: sends its buildings, the unlocked kinds of buildings and the layouts to the client. Moves, changes and demolishes buildings.
/// </summary>
internal sealed class IslandArea : Area
{
    public IslandArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_MOVEBUILD>(MoveBuilding);
        On<MSG_REQUEST_DELETEBUILD>(DemolishBuilding);
        On<MSG_REQUEST_CHANGEBUILD>(ChangeBuilding);
        On<MSG_REQUEST_UNLOCK_BUILD_INFO>(_ => Send(Player.UnlockedBuildings));
        On<MSG_REQUEST_UPDATE_HEROBASE_STATE>(SetHeroBaseState);
    }

    public override void Enter()
    {
        Send(new MSG_DBSERVER_BUILDINFO { UserId = OwnId, SrcUserId = OwnId, DataLen = Island.Buildings.Count, Data = { Island.Buildings.Select(Describe) } });
        Send(Player.UnlockedBuildings);
        Island.UpdateCurrentLayout();
        Send(Player.Layouts);
    }

    private MSG_DBSERVER_BUILDINFO_DATA Describe(PlacedBuilding building) => new()
    {
        IndexId = (uint)building.IndexId,
        BuildingId = (uint)building.BuildingId,
        PosX = (uint)building.X,
        PosY = (uint)building.Y,
        LevelId = (ushort)building.Level,
        EndTime = (uint)Math.Max(0, building.DoneAt - Clock.Seconds), // the seconds that are left
    };

    private void MoveBuilding(MSG_REQUEST_MOVEBUILD request) => Send(new MSG_RESP_MOVEBUILD
    {
        RetCode = (int)Island.Move(request.IndexId, (int)request.PosX, (int)request.PosY),
        IndexId = request.IndexId,
        PosX = request.PosX,
        PosY = request.PosY,
    });

    /// <summary>Demolishes a building. Before the answer, tells the client that the hero who guarded the building has left.</summary>
    private void DemolishBuilding(MSG_REQUEST_DELETEBUILD request)
    {
        Session.Construction.CompleteUpgrades();
        var refusal = Island.Demolish(request.IndexId);
        if (refusal == Refusal.None)
        {
            foreach (var hero in Player.Heroes.Data.Where(hero => hero.BaseId == request.IndexId))
            {
                hero.BaseId = 0;
                Send(new MSG_RESP_HERO_UNBIND_BUILDBASE { HeroId = hero.HeroId, BaseId = request.IndexId });
            }
        }
        Send(new MSG_RESP_DELETEBUILD { RetCode = (int)refusal, IndexId = request.IndexId });
        SendPower();
    }

    /// <summary>Changes a building into a related kind, such as another tower.</summary>
    private void ChangeBuilding(MSG_REQUEST_CHANGEBUILD request)
    {
        Session.Construction.CompleteUpgrades();
        var refusal = Island.Change(request.IndexId, request.ChangeId, Purse);
        if (refusal == Refusal.None)
        {
            Send(Player.UnlockedBuildings); // the change can unlock the new kind, or raise its level
        }
        var level = Island.Find(request.IndexId)?.Level ?? 0;
        Send(new MSG_RESP_CHANGEBUILD { RetCode = (int)refusal, IndexId = request.IndexId, ChangeId = request.ChangeId, ChangeLevel = level });
        SendPower();
    }

    /// <summary>Raises or lowers the flag on a hero camp. While the flag is raised, the layout editor shows the camp's range.</summary>
    private void SetHeroBaseState(MSG_REQUEST_UPDATE_HEROBASE_STATE request)
    {
        var isKnown = Island.Find((int)request.IndexId) != null;
        if (isKnown)
        {
            var states = Player.HeroBases.Data;
            var others = states.Where(state => state.IndexId != request.IndexId).ToList();
            states.Clear();
            states.Add([.. others, new HEROBASE_INFO { IndexId = request.IndexId, State = request.State }]);
        }
        Send(new MSG_RESP_UPDATE_HEROBASE_STATE { RetCode = (int)(isKnown ? Refusal.None : Refusal.Unspecified), IndexId = request.IndexId, State = request.State });
    }
}
