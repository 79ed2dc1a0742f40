using System.Globalization;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Plays the events that the server announces in a team dungeon, one per frame. Only conversations are shown, the rest is logged.</summary>
public sealed class MapEventDispacher
{
    private const int _conversationAction = 3;

    /// <summary>Log lines for the types of actions, from type 1 on. Type 8 has the line of type 7.</summary>
    private static readonly string[] _logLines =
    [
        "1：开启空气墙，Action1：空气墙的区域id:{0}", // an invisible wall appears
        "2：关闭空气墙，Action1：空气墙的区域id:{0}", // an invisible wall disappears
        "3：对话：Action1：对话文本id:{0}", // a conversation
        "4：刷怪/刷NPC：Action1：刷怪区域id:{0}，Action2：怪物或者NPCid:{1}，Action3：怪物数量{2}，Action4：怪物大小{3}，Action5：刷出概率{4}", // monsters or NPCs appear
        "5：赋予BUFF：Action1：赋予对象（1玩家，2怪物）:{0}Action2：如果是怪物，填怪物id:{1}，Action3：填buffid，多个用逗号分隔;{2}", // a buff is given
        "6：删除BUFF：Action1：删除对象（1玩家，2怪物）:{0} Action2：如果是怪物，填怪物id:{1} ，Action3：填buffid，多个用逗号分隔:{2}", // a buff is removed
        "7：进入战斗：：Action1：填调用的副本id:{0}", // a battle begins
        "7：进入战斗：：Action1：填调用的副本id:{0}",
        "9：NPC交战：待定", // NPCs fight each other
        "10：采集：Action1：采集时长:{0}", // something is gathered
        "11：广播文本：Action1：文本id:{0}", // all players see a text
        "12：全局计数（作为某些触发条件用)", // something is counted
    ];

    private readonly Queue<EventWrap> mEvents = [];

    /// <param name="actionIds">Ids of the actions to play, in this order.</param>
    public void Receive(int eventId, IEnumerable<int> actionIds)
    {
        var actions = SchemeMgr.singleton.GetMapEventInfoMgr().GetMapEventInfo(eventId)?.actions ?? [];
        mEvents.Enqueue(new EventWrap(eventId, [.. actionIds.SelectMany(id => actions.Where(action => action.ActionId == id))]));
    }

    /// <summary>Plays the next event, if there is one.</summary>
    public void TryDispatch()
    {
        if (mEvents.TryDequeue(out var next))
        {
            ProcessEvent(next);
        }
    }

    private static void ProcessEvent(EventWrap mapEvent)
    {
        foreach (var action in mapEvent.actions)
        {
            if (action.ActionType < 1 || action.ActionType > _logLines.Length)
            {
                continue;
            }
            Log.Warning(string.Format(
                CultureInfo.InvariantCulture, _logLines[action.ActionType - 1], action.Action1, action.Action2, action.Action3, action.Action4, action.Action5));
            if (action.ActionType == _conversationAction)
            {
                OpenConversation(mapEvent.eventId, action.Action1);
            }
        }
    }

    /// <summary>Opens a conversation, and tells the server when it is over, even if the player has cancelled it.</summary>
    private static void OpenConversation(int eventId, int conversationId)
    {
        var npc = SchemeMgr.singleton.GetMapEventInfoMgr().GetMapEventInfo(eventId)!.Value1;
        Action<int, bool> onOver = (_, _) => MultiDungeonSys.GetInstance().RequestNpcInteraction(npc, start: false);
        Post(SysMessageTypes.SMT_OpenNpcDialoguePanel, conversationId, onOver);
    }

    private sealed record EventWrap(int eventId, List<MapEventBaseInfo> actions);
}
