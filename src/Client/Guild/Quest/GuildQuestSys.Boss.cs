using Google.Protobuf.Collections;
using GuildQuestMsg;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild.Quest;

namespace Vantor.Sys.Guild;

/// <content>The part for the guild's boss: whether the player can still fight it, and which rewards for the guild's damage can be claimed.</content>
public sealed partial class GuildQuestSys
{
    /// <summary>State of a reward for the guild's damage that the player can claim.</summary>
    public const uint Claimable = 1;

    /// <summary>State of a reward for the guild's damage that the player has claimed.</summary>
    public const uint Claimed = 2;

    private GuildBossFightCountInfo? _bossFightCountInfo;

    /// <summary>State of each reward for the guild's damage, by the reward's id; 0 if not earned yet. Null until loaded.</summary>
    private MapField<uint, uint>? awardMap;

    /// <summary>Whether a boss is awake and the player has battles left.</summary>
    private bool canChallenge;

    /// <summary>Whether the boss can be fought or a reward can be claimed.</summary>
    public bool GBossRedPointState { get; set; }

    /// <summary>Whether a reward for the guild's damage can be claimed.</summary>
    public bool HasBossReward => CheckGBossHasAwardReceive(awardMap);

    /// <summary>Returns the player's used and allowed battles against the boss; null until loaded. Later changes appear in the same object.</summary>
    public GuildBossFightCountInfo? GetBossFightCountInfo() => _bossFightCountInfo;

    /// <summary>Requests the state of the guild's boss.</summary>
    public void RequestGBossLoad() => Send(new MSG_REQUEST_GBOSS_LOAD());

    /// <summary>Requests to wake the guild's boss, to enter its map or to attack it.</summary>
    /// <param name="monsterId">Id of the boss on its map, to attack it; otherwise 0.</param>
    /// <param name="bossListId">Id of the boss to wake; otherwise 0.</param>
    public void RequestGBossOperate(BOSS_OPERATE_TYPE type, ulong monsterId, int bossListId) =>
        SendOnce<MSG_RESP_GBOSS_OPERATE>(new MSG_REQUEST_GBOSS_OPERATE { Type = type, MonsterId = monsterId, SelectedBossId = bossListId });

    /// <summary>Requests a part of the ranking of the members by their damage to the guild's boss.</summary>
    /// <param name="start">The first rank, from 0.</param>
    /// <param name="stop">The rank after the last one.</param>
    public void RequestBossRank(uint start, uint stop) => Send(new MSG_REQUEST_GBOSS_RANK { Start = start, Stop = stop });

    /// <summary>Claims a reward for the guild's damage.</summary>
    /// <param name="id">The server's id of the reward.</param>
    public void RequestBossReward(int id) => SendOnce<MSG_RESP_GBOSS_REWARDS>(new MSG_REQUEST_GBOSS_REWARDS { Id = id });

    private void HearBossMessages()
    {
        Hear(MSG_RESP_GBOSS_LOAD.Parser, reply =>
        {
            if (reply.RetCode == 0)
            {
                StoreBoss(reply);
            }
            Post(SysMessageTypes.SMT_GuildQuest_BossLoad, 0, reply);
        });
        Hear(MSG_RESP_GBOSS_OPERATE.Parser, reply =>
        {
            if (reply.RetCode == 0 && _bossFightCountInfo is { } count)
            {
                count.FreeUsedCount = reply.UsedChallenge;
                count.PayUsedCount = reply.UsedPayChallenge;
                canChallenge = count.HasLeft;
                UpdateBossRedPoint();
            }
            else if (reply is { RetCode: not 0, Type: BOSS_OPERATE_TYPE.BoEnter })
            {
                // BoEnter is the request to attack the boss. The player is then on the boss's map, where no other screen shows the refusal.
                MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The guild's boss can't be attacked: {reply.RetCode}");
            }
            if (reply is { RetCode: 0, Type: BOSS_OPERATE_TYPE.BoEnterScene } && !UIMgr.instance.PanelOpened<GuildQuestPanel>())
            {
                GuildBossSys.GetInstance().RequestExitGuildBoss(); // the player has closed the panel that would open the boss's map
            }
            Post(SysMessageTypes.SMT_GuildQuest_BossOperate, 0, reply);
        });
        Hear(MSG_NOTICE_GBOSS_INFO.Parser, notice =>
        {
            awardMap = notice.GotRewards;
            if (notice is { BossId: > 0, HasPersonalInfo: true })
            {
                canChallenge = notice.Status == BOSS_STATUS.BsActive && GetBattleCounts(notice.BossId, notice.UsedChallenge, notice.UsedPayChallenge).HasLeft;
            }
            UpdateBossRedPoint();
            Post(SysMessageTypes.SMT_GuildQuest_BossInfo, 0, notice);
        });
        Hear(MSG_RESP_GBOSS_REWARDS.Parser, reply =>
        {
            // None: claimed now. Got: claimed before.
            if (awardMap != null && (GuildQuestRetCode)reply.RetCode is GuildQuestRetCode.Msg_Error_GuildQuest_None or GuildQuestRetCode.Msg_Error_GuildQuest_Got)
            {
                awardMap[(uint)reply.Id] = Claimed;
                UpdateBossRedPoint();
            }
            Post(SysMessageTypes.SMT_GuildQuest_GBossReward, 0, reply);
        });
        Hear(MSG_RESP_GBOSS_RANK.Parser, static reply => Post(SysMessageTypes.SMT_GuildQuest_BossRank, 0, reply));
    }

    /// <summary>Returns the player's used and allowed battles against a boss.</summary>
    private static GuildBossFightCountInfo GetBattleCounts(int bossId, uint used, uint usedPaid)
    {
        var boss = SchemeMgr.singleton.GetGuildBossInfoMgr().GetGuildBossInfo(bossId);
        return new GuildBossFightCountInfo
        {
            FreeUsedCount = used,
            FreeTotalCount = (uint)(boss?.Challenge ?? 0),
            PayUsedCount = usedPaid,
            PayTotalCount = (uint)(boss?.PayChallenge ?? 0),
        };
    }

    private void StoreBoss(MSG_RESP_GBOSS_LOAD reply)
    {
        var count = GetBattleCounts(reply.BossId, reply.UsedChallenge, reply.UsedPayChallenge);
        var current = _bossFightCountInfo ??= count;
        (current.FreeUsedCount, current.FreeTotalCount, current.PayUsedCount, current.PayTotalCount) =
            (count.FreeUsedCount, count.FreeTotalCount, count.PayUsedCount, count.PayTotalCount);
        awardMap = reply.GotRewards;
        canChallenge = reply.Status == BOSS_STATUS.BsActive && count.HasLeft;
        UpdateBossRedPoint();
    }

    private static bool CheckGBossHasAwardReceive(MapField<uint, uint>? awards) => awards?.Values.Contains(Claimable) == true;

    private void UpdateBossRedPoint() => GBossRedPointState = canChallenge || HasBossReward;

    private void ClearBoss()
    {
        awardMap = null;
        _bossFightCountInfo = null;
        canChallenge = false;
        GBossRedPointState = false;
    }
}
