using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Data.Scheme.Mgr;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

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

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_DBSERVER_ARENA_PLUNDER_INFO), ON_MSG_DBSERVER_ARENA_PLUNDER_INFO);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_ARENA_OPEN_ADVANCED), ON_MSG_NOTICE_ARENA_OPEN_ADVANCED);
    }

    public void Clear() => _plunder = null;

    /// <summary>The player has risen into the upper arena of the sky.</summary>
    private static void ON_MSG_NOTICE_ARENA_OPEN_ADVANCED(MsgHead head)
    {
        RealTimeArenaSys.GetInstance().OpenPeakArena(NetManager.ParseProtobuf(head, MSG_NOTICE_ARENA_OPEN_ADVANCED.Parser));
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Arena_NoticePeakArenaOpen, 0, null);
    }

    private void ON_MSG_DBSERVER_ARENA_PLUNDER_INFO(MsgHead head) =>
        _plunder = NetManager.ParseProtobuf(head, MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
}
