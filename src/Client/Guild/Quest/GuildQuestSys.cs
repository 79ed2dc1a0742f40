using GuildQuestMsg;

namespace Vantor.Sys.Guild;

/// <summary>The activities of a guild's members: divination cards and the guild's boss.</summary>
public sealed partial class GuildQuestSys : Sys_Singleton<GuildQuestSys>, ISubSys
{
    private MSG_RESP_DIVINATION_REFRESH? _DivinationRefreshData;

    /// <summary>Returns whether the player can turn over a card, and when the next one comes; null until the server has answered.</summary>
    public MSG_RESP_DIVINATION_REFRESH? GetDivinationRefreshData() => _DivinationRefreshData;

    /// <summary>Requests the cards that the player can turn over today.</summary>
    public void RequestDivination() => Send(new MSG_REQUEST_DIVINATION_LOAD());

    /// <summary>Turns over a card. Its rewards come with the answer.</summary>
    public void RequestOpen(int card) => SendOnce<MSG_RESP_DIVINATION_OPEN>(new MSG_REQUEST_DIVINATION_OPEN { Id = card });

    /// <summary>Requests whether the player can turn over a card, and when the next one comes.</summary>
    public void RequestDicinationRefresh() => Send(new MSG_REQUEST_DIVINATION_REFRESH());

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_DIVINATION_LOAD.Parser, static reply => Post(SysMessageTypes.SMT_GuildQuest_Divination_Load, 0, reply));
        Hear(MSG_RESP_DIVINATION_OPEN.Parser, reply =>
        {
            if (_DivinationRefreshData != null)
            {
                _DivinationRefreshData.HasRewards = false; // until the server says that the player can turn over another card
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
