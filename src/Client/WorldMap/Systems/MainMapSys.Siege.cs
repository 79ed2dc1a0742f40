using MapMsg;
using RankMsg;

namespace Vantor.Sys.WorldMap;

/// <content>The monsters' siege: when it is, what the player has done in it, and which lords are on the map.</content>
public sealed partial class MainMapSys
{
    /// <summary>In seconds of the server, like the next.</summary>
    public long curSiegeOpenTime { get; set; }

    public long nextSiegeOpenTime { get; set; }

    public SiegeState siegeState { get; set; }

    /// <summary>Since he is on the main screen, the player hasn't looked how a siege goes.</summary>
    public bool showSiegeRedPoint { get; set; } = true;

    /// <summary>From 1; 0 while there is no siege.</summary>
    public int curPhase { get; set; }

    /// <summary>What the player has done and may claim, as last told.</summary>
    public MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? siegeUIData { get; set; }

    /// <summary>The rewards for his score that the player has, as far as the server has told: bit n for the nth.</summary>
    public int siegeScoreFlag { get; private set; }

    /// <summary>By unit id.</summary>
    public readonly Dictionary<ulong, SimpleMonsterData> siegeLordDic = [];

    /// <summary>Whoever has fought in this siege may claim what kills bring. The server says so with the flag's last bit.</summary>
    public bool isAttackSiege => siegeUIData is { SiegeScoreGlobalRewardFlag: < 0 };

    public bool hasAvailableReward
    {
        get
        {
            if (siegeUIData is not { } data || !PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.怪物攻城))
            {
                return false;
            }
            for (var box = 0; box < SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().aInfoList_Kill._List.Count; box++)
            {
                if (CanClaim(data, box))
                {
                    return true;
                }
            }
            return false;
        }
    }

    /// <summary>The player's score has earned a box that he hasn't opened.</summary>
    public bool hasScoreReward
    {
        get
        {
            for (var box = 0; SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().GetRewardInfoByIndex(box, isGlobal: false) is { } reward; box++)
            {
                if (!IsClaimed(siegeScoreFlag, box) && siegeUIData?.CurPlayerScore >= reward.Score)
                {
                    return true;
                }
            }
            return false;
        }
    }

    /// <summary>The first box is for common monsters, the second for their leaders, the third for lords.</summary>
    public static int KillsFor(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? data, int box) => box switch
    {
        _ when data == null => 0,
        0 => data.CurKillCommonCnt,
        1 => data.CurKillBossCnt,
        _ => data.CurKillLordCnt,
    };

    /// <summary>What a box wants and gives.</summary>
    public static MapSiegKillRewardInfo? RewardOf(int box) => SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().GetKillRewardInfo((int)MathF.Pow(3, box));

    public static bool IsClaimed(int flag, int box) => (flag & (1 << box)) != 0;

    /// <summary>How the monsters' siege goes.</summary>
    public void RequestMonsterSiegeInActiveUI() => Send(new MSG_REQUEST_MAP_MONSTER_SIEGE_IN_ACTIVE_UI());

    public void RequestMonsterSiegeGetScoreReward(int rewardIdx) =>
        SendOnce<MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD>(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_SCORE_REWARD { RewardIdx = rewardIdx });

    /// <param name="type">The row of the reward for kills.</param>
    public void RequestMonsterSiegeGetGlobalScoreReward(int type) =>
        SendOnce<MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD>(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD { Type = type });

    /// <summary>Who has hurt the lords most.</summary>
    public void RequestMonsterSiegeRank_Damage(int startIdx) => Send(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_LORD_RENK { StartIdx = startIdx });

    public void AddSiegeLord(MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR message)
    {
        var lord = new SimpleMonsterData(message.Id, message.CfgId, message.Point.X, message.Point.Y);
        siegeLordDic[lord.unitId] = lord;
        Post(SysMessageTypes.SMT_WorldMap_LordMonsterAppear, 0, lord);
    }

    /// <param name="unitId">0 for all.</param>
    public void RemoveSiegeLord(ulong unitId)
    {
        foreach (var lord in unitId == 0 ? [.. siegeLordDic.Keys] : siegeLordDic.ContainsKey(unitId) ? [unitId] : Array.Empty<ulong>())
        {
            siegeLordDic.Remove(lord);
            Post(SysMessageTypes.SMT_WorldMap_LordMonsterDeath, 0, lord);
        }
    }

    /// <summary>Somebody has beaten a lord: whoever is at sea reads his name.</summary>
    internal void TellDefeat(ulong unitId)
    {
        const int defeated = 330051;
        if (SceneController.CurView == E_ViewStatus.WORLD && siegeLordDic.TryGetValue(unitId, out var lord) && SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(lord.npcId) is { } npc)
        {
            Toast(Text(defeated, Text(npc.NameId)));
        }
    }

    private void ForgetSiege()
    {
        (siegeState, curPhase, curSiegeOpenTime, nextSiegeOpenTime) = (SiegeState.None, 0, 0, 0);
        (siegeUIData, siegeScoreFlag, showSiegeRedPoint) = (null, 0, true);
        siegeLordDic.Clear();
    }

    private static bool CanClaim(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI data, int box) =>
        data.SiegeScoreGlobalRewardFlag < 0 && !IsClaimed(data.SiegeScoreGlobalRewardFlag, box) && RewardOf(box) is { } reward && KillsFor(data, box) >= reward.Num;

    private void RegisterMonsterSiege()
    {
        Hear(MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO.Parser, ON_MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO);
        Hear(MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE.Parser, ON_MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE);
        Hear(MSG_PUSH_MAP_MONSTER_SIEGE_OPEN.Parser, ON_MSG_PUSH_MAP_MONSTER_SIEGE_OPEN);
        Hear(MSG_PUSH_MAP_MONSTER_SIEGE_CHANGE_PHASE.Parser, ON_MSG_PUSH_MAP_MONSTER_SIEGE_CHANGE_PHASE);
        Hear(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI.Parser, ON_MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI);
        Hear(MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD.Parser, ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD);
        Hear(MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD.Parser, ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD);
        Hear(MSG_PUSH_MONSTER_SIEGE_END.Parser, ON_MSG_PUSH_MONSTER_SIEGE_END);
        Hear(MSG_RESP_RANK_SIEGE_PLAYER.Parser, ON_MSG_RESP_RANK_SIEGE_PLAYER);
        Hear(MSG_RESP_RANK_SIEGE_GUILD.Parser, ON_MSG_RESP_RANK_SIEGE_GUILD);
        Hear(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK.Parser, ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK);
        Hear(MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR.Parser, AddSiegeLord);
    }

    private static void PostIfGood(SysMessageTypes kind, int ret_code, object reply, int result = 0)
    {
        if (ret_code == 0)
        {
            Post(kind, result, reply);
        }
    }

    private void ON_MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO(MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO message)
    {
        nextSiegeOpenTime = message.NextActiveOpenTm;
        curSiegeOpenTime = message.CurActiveStartTm;
        siegeState = message.Phase > 0 ? SiegeState.Opened : SiegeState.None;
        curPhase = message.Phase;
        Post(SysMessageTypes.SMT_MonsterSiege_LoginInfo, 0, message);
    }

    private void ON_MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE(MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE message)
    {
        nextSiegeOpenTime = message.NextActiveOpenTm;
        siegeState = SiegeState.Ready;
        Post(SysMessageTypes.SMT_MonsterSiege_Ready, 0, nextSiegeOpenTime);
    }

    private void ON_MSG_PUSH_MAP_MONSTER_SIEGE_OPEN(MSG_PUSH_MAP_MONSTER_SIEGE_OPEN message)
    {
        siegeState = SiegeState.Opened;
        siegeScoreFlag = 0;
        curPhase = 1;
        curSiegeOpenTime = message.CurActiveStartTm;
        Post(SysMessageTypes.SMT_MonsterSiege_Opened, message.ActiveId);
    }

    private void ON_MSG_PUSH_MAP_MONSTER_SIEGE_CHANGE_PHASE(MSG_PUSH_MAP_MONSTER_SIEGE_CHANGE_PHASE message)
    {
        siegeState = SiegeState.Opened;
        curPhase = message.Phase;
        Post(SysMessageTypes.SMT_MonsterSiege_PhaseChange, curPhase);
    }

    private void ON_MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI reply)
    {
        siegeUIData = reply.RetCode == 0 ? reply : null;
        PostIfGood(SysMessageTypes.SMT_MonsterSiege_GetUIInfo, reply.RetCode, reply);
    }

    /// <summary>Also a refusal tells which ones he has: then the screens are told with the rest of what he has done.</summary>
    private void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD(MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD reply)
    {
        siegeScoreFlag = reply.SiegeScoreRewardFlag;
        PostIfGood(SysMessageTypes.SMT_MonsterSiege_GetReward, reply.RetCode, reply, siegeScoreFlag);
        if (reply.RetCode != 0)
        {
            ExplainClaim(reply.RetCode);
            RequestMonsterSiegeInActiveUI();
        }
    }

    private void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD(MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            siegeUIData?.SiegeScoreGlobalRewardFlag = reply.SiegeGlobalScoreRewardFlag;
            Post(SysMessageTypes.SMT_MonsterSiege_GetReward, reply.SiegeGlobalScoreRewardFlag, reply);
        }
        else
        {
            ExplainClaim(reply.RetCode);
        }
    }

    private static void ExplainClaim(int code)
    {
        const int claimed = 66;
        const int isClaimed = 150006;
        if (code == claimed)
        {
            Toast(isClaimed);
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowRefusal(code, $"Error Code = {code}");
        }
    }

    private static void ON_MSG_RESP_RANK_SIEGE_PLAYER(MSG_RESP_RANK_SIEGE_PLAYER reply) => PostIfGood(SysMessageTypes.SMT_MonsterSiege_RankPlayer, reply.RetCode, reply);

    private static void ON_MSG_RESP_RANK_SIEGE_GUILD(MSG_RESP_RANK_SIEGE_GUILD reply) => PostIfGood(SysMessageTypes.SMT_MonsterSiege_RankGuild, reply.RetCode, reply);

    private static void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK reply) =>
        Post(SysMessageTypes.SMT_MonsterSiege_RankDamage, 0, reply);

    private void ON_MSG_PUSH_MONSTER_SIEGE_END(MSG_PUSH_MONSTER_SIEGE_END message)
    {
        siegeState = SiegeState.Ended;
        curPhase = 0;
        nextSiegeOpenTime = message.NextActiveOpenTm;
        Post(SysMessageTypes.SMT_MonsterSiege_Ended, 0, message);
    }

    /// <summary>A lord of the siege, for the small map.</summary>
    /// <param name="npcId">His row among the people and monsters.</param>
    /// <param name="posX">His cell.</param>
    public sealed record SimpleMonsterData(ulong unitId, int npcId, int posX, int posY);
}
