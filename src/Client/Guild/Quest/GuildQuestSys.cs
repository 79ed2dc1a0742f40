using GuildQuestMsg;

namespace Vantor.Sys.Guild;

/// <summary>Two features of the guild: divination cards and the guild's boss.</summary>
public sealed partial class GuildQuestSys : Sys_Singleton<GuildQuestSys>, ISubSys
{
    private MSG_RESP_DIVINATION_REFRESH? _DivinationRefreshData;

    /// <summary>Returns whether the player can draw a card now, and when there will be new cards; null until the server has answered.</summary>
    public MSG_RESP_DIVINATION_REFRESH? GetDivinationRefreshData() => _DivinationRefreshData;

    /// <summary>Requests today's cards, of which the player can draw one.</summary>
    public void RequestDivination() => Send(new MSG_REQUEST_DIVINATION_LOAD());

    /// <summary>Draws a card. The server then gives its rewards to the player.</summary>
    public void RequestOpen(int card) => SendOnce<MSG_RESP_DIVINATION_OPEN>(new MSG_REQUEST_DIVINATION_OPEN { Id = card });

    /// <summary>Asks the server whether the player can draw a card now, and when there will be new cards.</summary>
    public void RequestDicinationRefresh() => Send(new MSG_REQUEST_DIVINATION_REFRESH());

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_DIVINATION_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_GuildQuest_Divination_Load, 0, reply));
        Hear(MSG_RESP_DIVINATION_OPEN.Parser, reply =>
        {
            if (_DivinationRefreshData != null)
            {
                _DivinationRefreshData.HasRewards = false; // until the server says that the player can draw another card
            }
            Post(SysMessageTypes.SMT_GuildQuest_Divination_Open, 0, reply);
        });
        Hear(MSG_RESP_DIVINATION_REFRESH.Parser, reply =>
        {
            if (reply.RetCode == 0)
            {
                _DivinationRefreshData = reply;
                Post(SysMessageTypes.SMT_GuildQuest_Divination_Refresh);
            }
        });
        HearBossMessages();
        // The guild's home is a place that members can enter to fight. It has no screen yet.
        Hear(MSG_RESP_GHOME_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_GuildQuest_HomeLoad, 0, reply));
        Hear(MSG_RESP_GHOME_OPERATE.Parser, static reply => Post(SysMessageTypes.SMT_GuildQuest_HomeOperate, 0, reply));
        Hear(MSG_NOTICE_GHOME_LOAD.Parser, static notice => Post(SysMessageTypes.SMT_GuildQuest_HomeNotice, 0, notice));
    }

    public void Clear()
    {
        _DivinationRefreshData = null;
        ClearBoss();
    }
}
