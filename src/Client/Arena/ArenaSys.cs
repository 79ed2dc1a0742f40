using ArenaMsg;
using Vantor.Data.Scheme.Mgr;
using Vantor.Net;
using Vantor.Net.Msg;

namespace Vantor.Sys.Arena;

/// <summary>Where the player stands in the arenas. So far only his class in the lower one of the sky is known.</summary>
public sealed class ArenaSys : Sys_Singleton<ArenaSys>, ISubSys
{
    private MSG_DBSERVER_ARENA_PLUNDER_INFO? _plunder;

    /// <summary>From 0.</summary>
    public int GetClassId() => _plunder == null ? 0 : SchemeMgr.singleton.GetArenaInfoMgr().GetPlunderArenaClassId(_plunder.SeasonPoint).ClassId;

    /// <summary>The best score of this season.</summary>
    public int MaxSeasonPoint => _plunder?.MaxSeasonPoint ?? 0;

    public void RequestRanking(eRankType RankType, EM_ARENA_TYPE ArenaType) =>
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_RANKING { RankType = RankType, ArenaType = ArenaType });

    public void RegisterMessageCallback() =>
        NetManager.GetInstance().RegisterReceiveDataCallback_Protobuf(typeof(MSG_DBSERVER_ARENA_PLUNDER_INFO), ON_MSG_DBSERVER_ARENA_PLUNDER_INFO);

    public void Clear() => _plunder = null;

    private void ON_MSG_DBSERVER_ARENA_PLUNDER_INFO(MsgHead head) =>
        _plunder = NetManager.ParseProtobuf(head, MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
}
