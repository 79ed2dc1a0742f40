using MapMsg;
using RankMsg;

namespace Vantor.Sys.WorldMap;

/// <content>
/// The part for the siege, an event in which monsters attack peaceful NPCs of the map: its times, the player's progress and rewards, and the lords.
/// Lords are strong monsters that many players attack together. Each reward for kills or the score is in a box, with an index from 0.
/// </content>
public sealed partial class MainMapSys
{
    private const string _seenSiegeKey = "SeenSiege";

    /// <summary>Start of the current siege, or of the last one if it is over, in seconds of the server clock.</summary>
    public long curSiegeOpenTime { get; set; }

    /// <summary>Start of the next siege, in seconds of the server clock; 0 if it isn't known. During a siege, this can still be the start of the current one.</summary>
    public long nextSiegeOpenTime { get; set; }

    public SiegeState siegeState { get; set; }

    /// <summary>Whether the player hasn't looked at the siege since the main screen was opened. Nothing reads this yet.</summary>
    public bool showSiegeRedPoint { get; set; } = true;

    /// <summary>Whether there is a siege that the player hasn't looked at on this device.</summary>
    public bool IsSiegeNew => siegeState == SiegeState.Opened && UserDataManager.GetInstance().GetString(_seenSiegeKey, "") != $"{curSiegeOpenTime}";

    /// <summary>Phase of the siege, from 1; 0 while there is no siege.</summary>
    public int curPhase { get; set; }

    /// <summary>The player's progress and rewards, as last reported; null if unknown.</summary>
    public MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? siegeUIData { get; set; }

    /// <summary>The claimed rewards for the player's score. Bit n stands for the box with index n.</summary>
    public int siegeScoreFlag { get; private set; }

    /// <summary>The lords on the map, by unit id.</summary>
    public readonly Dictionary<ulong, SimpleMonsterData> siegeLordDic = [];

    /// <summary>Whether the player has beaten a monster in this siege, and so may claim rewards for kills.</summary>
    public bool isAttackSiege => siegeUIData is { SiegeScoreGlobalRewardFlag: < 0 }; // despite its name, this flag is about kills; it is negative if the player has beaten a monster

    /// <summary>Whether the player can claim a reward for kills.</summary>
    public bool hasAvailableReward
    {
        get
        {
            if (siegeUIData is not { } data || !PlayerSys.GetInstance().CheckFunctionOpened(Feature.MonsterSiege))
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

    /// <summary>Whether the player's score has earned a box that isn't opened yet.</summary>
    public bool hasScoreReward
    {
        get
        {
            // isGlobal: true would return rewards for the score of all players together, which the game doesn't use.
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

    /// <summary>Returns the kills that count for a box: common monsters for the first, elites for the second, lords for the third.</summary>
    public static int GetKills(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI? data, int box) => box switch
    {
        _ when data == null => 0,
        0 => data.CurKillCommonCnt,
        1 => data.CurKillBossCnt, // elites
        _ => data.CurKillLordCnt,
    };

    /// <summary>Returns the required kills and the rewards of a box; null if there is no such box. In the table, the boxes have the ids 1, 3 and 9.</summary>
    public static MapSiegKillRewardInfo? GetKillReward(int box) => SchemeMgr.singleton.GetMapSiegeRewardInfoMgr().GetKillRewardInfo((int)MathF.Pow(3, box));

    /// <summary>Whether the reward in a box was claimed. Bit n of the flag stands for the box with index n.</summary>
    public static bool IsClaimed(int flag, int box) => (flag & (1 << box)) != 0;

    /// <summary>Requests the state of the siege and the player's progress. In this name, "Active" is the event.</summary>
    public void RequestMonsterSiegeInActiveUI() => Send(new MSG_REQUEST_MAP_MONSTER_SIEGE_IN_ACTIVE_UI());

    /// <summary>Claims a reward for the player's score.</summary>
    /// <param name="rewardIdx">Index of the box with the reward, from 0.</param>
    public void RequestMonsterSiegeGetScoreReward(int rewardIdx) =>
        SendOnce<MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD>(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_SCORE_REWARD { RewardIdx = rewardIdx });

    /// <summary>Claims a reward for kills, not for a global score as the name says.</summary>
    /// <param name="type">Row id of the reward.</param>
    public void RequestMonsterSiegeGetGlobalScoreReward(int type) =>
        SendOnce<MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD>(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD { Type = type });

    /// <summary>Requests the players who have done the most damage to the lords.</summary>
    /// <param name="startIdx">The first rank that is requested. Ranks begin at 1.</param>
    public void RequestMonsterSiegeRank_Damage(int startIdx) => Send(new MSG_REQUEST_MAP_MONSTER_SIEGE_GET_LORD_RENK { StartIdx = startIdx });

    public void MarkSiegeAsSeen()
    {
        showSiegeRedPoint = false;
        UserDataManager.GetInstance().SetString(_seenSiegeKey, $"{curSiegeOpenTime}");
    }

    public void AddSiegeLord(MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR message)
    {
        var lord = new SimpleMonsterData(message.Id, message.CfgId, message.Point.X, message.Point.Y);
        siegeLordDic[lord.unitId] = lord;
        Post(SysMessageTypes.SMT_WorldMap_LordMonsterAppear, 0, lord);
    }

    /// <param name="unitId">Unit id of the lord; 0 for all.</param>
    public void RemoveSiegeLord(ulong unitId)
    {
        foreach (var id in siegeLordDic.Keys.Where(id => unitId == 0 || id == unitId).ToArray())
        {
            siegeLordDic.Remove(id);
            Post(SysMessageTypes.SMT_WorldMap_LordMonsterDeath, 0, id);
        }
    }

    /// <summary>Shows a message that a lord has been defeated. Does nothing unless the main map is shown.</summary>
    internal void ShowLordDefeat(ulong unitId)
    {
        const int defeatedText = 330051;
        if (SceneController.CurView == E_ViewStatus.WORLD && siegeLordDic.TryGetValue(unitId, out var lord) && SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(lord.npcId) is { } npc)
        {
            Toast(Text(defeatedText, Text(npc.NameId)));
        }
    }

    private void ResetSiege()
    {
        (siegeState, curPhase, curSiegeOpenTime, nextSiegeOpenTime) = (SiegeState.None, 0, 0, 0);
        (siegeUIData, siegeScoreFlag, showSiegeRedPoint) = (null, 0, true);
        siegeLordDic.Clear();
    }

    /// <summary>Whether the player can claim the reward for kills in a box. The flag is negative if the player has beaten a monster in this siege.</summary>
    private static bool CanClaim(MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI data, int box) =>
        data.SiegeScoreGlobalRewardFlag < 0 && !IsClaimed(data.SiegeScoreGlobalRewardFlag, box) && GetKillReward(box) is { } reward && GetKills(data, box) >= reward.Num;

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

    private static void PostIfSuccessful(SysMessageTypes kind, int ret_code, object reply, int result = 0)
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
        PostIfSuccessful(SysMessageTypes.SMT_MonsterSiege_GetUIInfo, reply.RetCode, reply);
    }

    /// <summary>Updates which rewards for the score are claimed. After a refusal, also requests the siege's state, so that panels are updated.</summary>
    private void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD(MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD reply)
    {
        siegeScoreFlag = reply.SiegeScoreRewardFlag;
        PostIfSuccessful(SysMessageTypes.SMT_MonsterSiege_GetReward, reply.RetCode, reply, siegeScoreFlag);
        if (reply.RetCode != 0)
        {
            ShowClaimRefusal(reply.RetCode);
            RequestMonsterSiegeInActiveUI();
        }
    }

    /// <summary>Updates the claimed rewards for kills.</summary>
    private void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD(MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            siegeUIData?.SiegeScoreGlobalRewardFlag = reply.SiegeGlobalScoreRewardFlag;
            Post(SysMessageTypes.SMT_MonsterSiege_GetReward, reply.SiegeGlobalScoreRewardFlag, reply);
        }
        else
        {
            ShowClaimRefusal(reply.RetCode);
        }
    }

    private static void ShowClaimRefusal(int code)
    {
        const int alreadyClaimedCode = 66;
        if (code == alreadyClaimedCode)
        {
            Toast(SharedTexts.NothingToCollect);
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowRefusal(code, $"Error Code = {code}");
        }
    }

    private static void ON_MSG_RESP_RANK_SIEGE_PLAYER(MSG_RESP_RANK_SIEGE_PLAYER reply) => PostIfSuccessful(SysMessageTypes.SMT_MonsterSiege_RankPlayer, reply.RetCode, reply);

    private static void ON_MSG_RESP_RANK_SIEGE_GUILD(MSG_RESP_RANK_SIEGE_GUILD reply) => PostIfSuccessful(SysMessageTypes.SMT_MonsterSiege_RankGuild, reply.RetCode, reply);

    private static void ON_MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK(MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK reply) =>
        Post(SysMessageTypes.SMT_MonsterSiege_RankDamage, 0, reply);

    private void ON_MSG_PUSH_MONSTER_SIEGE_END(MSG_PUSH_MONSTER_SIEGE_END message)
    {
        siegeState = SiegeState.Ended;
        curPhase = 0;
        nextSiegeOpenTime = message.NextActiveOpenTm;
        Post(SysMessageTypes.SMT_MonsterSiege_Ended, 0, message);
    }

    /// <summary>A lord of the siege, as shown on the mini-map.</summary>
    /// <param name="npcId">Row id in the table of NPCs, which also contains monsters.</param>
    /// <param name="posX">X coordinate of the lord's cell.</param>
    public sealed record SimpleMonsterData(ulong unitId, int npcId, int posX, int posY);
}
