using DuplicateMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>Dungeons for teams. So far nobody gets there.</summary>
public sealed class MultiDungeonSys : MapKindSys<MultiDungeonSys, MultiDungeonMap>, ISubSys
{
    /// <summary>Milliseconds in which a home comes to where it fights, however far that is.</summary>
    private const int _toFight = 666;

    /// <summary>The dungeon whose map is held; -1 for none.</summary>
    public int dungeonId => map == null ? -1 : map.dungeonSceneInfo.Id;

    public void RegisterMessageCallback() => Hear(MSG_NOTICE_EVENT.Parser, ON_MSG_NOTICE_EVENT);

    public void RequestExit() => Send(new MSG_REQUEST_EXIT_TEAM_DUPLICATE());

    /// <param name="start">False when the conversation ends.</param>
    public void RequestNpcInteraction(int npcId, bool start)
    {
        Log.Warning("RequestNpcInteraction - 请求任务NPC对话/采集/打怪 ");
        Send(new MSG_REQUEST_NPC_INTERACTION { NpcId = npcId, Start = start });
    }

    protected override void Update(HomeLogic shown, HomeData home, CastleState record)
    {
        var (from, to) = (map!.GetServerWorldPosByClientWorldPos(shown.data.worldPos), new Vector2Int(home.role.posX, home.role.posY));
        if (record.Status == EM_PLAYER_CASTLE_STATUS.EAtkMonster && from != to)
        {
            Sail(shown, home, new PathData { unitId = home.id, endTime = _toFight, points = [from, to] });
        }
        else if (record.ConvertToPathData() is { } path)
        {
            Sail(shown, home, path);
        }
        else if (shown.data.state == EUnitState.Move)
        {
            shown.NotifyMoveEnd(to);
        }
        else
        {
            mHomeLayerLogic.AddUnitLogic(home);
        }
    }

    private void ON_MSG_NOTICE_EVENT(MSG_NOTICE_EVENT notice)
    {
        if (map != null)
        {
            map.eventDispacher.Receive(notice.Id, notice.ActionId);
        }
    }
}
