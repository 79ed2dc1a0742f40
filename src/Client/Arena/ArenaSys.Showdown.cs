using ArenaMsg;
using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.Sys.Arena;

/// <content>
/// The showdown: seasons in which the player challenges others from a list. Challenges come back with time, and more can be bought.
/// Between two messages of the server the client reckons as the server does.
/// </content>
public sealed partial class ArenaSys
{
    private MSG_DBSERVER_ARENA_INFO? _ArenaData;

    /// <summary>On this day, in seconds of the server clock, the bought challenges were last counted anew.</summary>
    private long ReceiveTime;

    /// <summary>The player has chosen an opponent: until that battle is over he can't choose another one.</summary>
    public bool IsClickMatch { get; set; }

    /// <summary>1 while the box for the player's place waits for him.</summary>
    public int RewardBoxState { get; private set; }

    /// <summary>None before the server has told of the season.</summary>
    private Challenges Fights
    {
        get => _ArenaData == null ? new(0, SysMgr.Now) : new((int)_ArenaData.RemainFightCount, _ArenaData.FightRecoverTime);
        set
        {
            _ArenaData?.RemainFightCount = (uint)value.Left;
            _ArenaData?.FightRecoverTime = value.Since;
        }
    }

    private static ArenaBaseInfo Rules => _ArenaInfoMgr.ArenaBaseInfo;

    /// <summary>When the season began, in seconds of the server clock. With a new one all challenges are there again.</summary>
    public long GetStartTime()
    {
        if (_ArenaData is not { } season)
        {
            return 0;
        }
        var start = ArenaSeason.GetStart(season.StartTime, Rules.Duration);
        if (start != season.StartTime)
        {
            season.StartTime = start;
            season.AddFightCount = 0;
            season.FightRecoverTime = 0;
            season.RemainFightCount = (uint)Rules.MaxNum;
        }
        return start;
    }

    /// <summary>Seconds since the season began.</summary>
    public int GetArenaTime() => ArenaSeason.GetPassTime(GetStartTime());

    public int GetArenaRemainTime() => ArenaSeason.GetRemainTime(GetArenaTime(), Rules.Duration);

    /// <summary>The day of the season, from 0.</summary>
    public int GetCurArenaRankRewardId() => (int)(GetArenaTime() / SysMgr.SecondsADay);

    /// <summary>The challenges that are left, with those that have come back meanwhile.</summary>
    public int GetFightCount()
    {
        Fights = Fights.At(SysMgr.Now, Rules);
        return Fights.Left;
    }

    /// <summary>Seconds since the last challenge came back.</summary>
    public ulong GetFightRecoverPastTime() => _ArenaData == null ? 0 : (ulong)Math.Max(0, SysMgr.Now - _ArenaData.FightRecoverTime);

    public void UseFightTime()
    {
        if (GetFightCount() > 0)
        {
            Fights = Fights.Use(SysMgr.Now, Rules);
        }
    }

    /// <summary>How many challenges can still be bought today. None while all are there.</summary>
    public int GetBuyLeftCount()
    {
        if (_ArenaData is not { } season || GetFightCount() >= Rules.MaxNum)
        {
            return 0;
        }
        if (SysMgr.DayOf(ReceiveTime) < SysMgr.Today)
        {
            ReceiveTime = SysMgr.Now;
            season.AddFightCount = 0;
        }
        return Rules.AddMax - (int)season.AddFightCount;
    }

    /// <summary>Asks for other opponents.</summary>
    public void RequestRefresh() => SendOnce<MSG_RESP_REFRESH_MATCH_DATA>(new MSG_REQUEST_REFRESH_MATCH_DATA());

    public void RequestByFightCount(bool IsUseItem) => SendOnce<MSG_RESP_BUY_FIGHT_COUNT>(new MSG_REQUEST_BUY_FIGHT_COUNT { IsUseItem = IsUseItem });

    /// <summary>Opens the box for the player's place.</summary>
    public void RequestReward() => SendOnce<MSG_RESP_ARENA_GET_SHOWDOWN_REWARD>(new MSG_REQUEST_ARENA_GET_SHOWDOWN_REWARD());

    private void HearShowdown()
    {
        HearNewDay(() => RequestReward(EM_ARENA_TYPE.EArenaShowdown));
        Hear(MSG_DBSERVER_ARENA_INFO.Parser, ON_MSG_DBSERVER_ARENA_INFO);
        Hear(MSG_RESP_BUY_FIGHT_COUNT.Parser, ON_MSG_RESP_BUY_FIGHT_COUNT);
        Hear(MSG_RESP_ARENA_MATCH.Parser, ON_MSG_RESP_ARENA_MATCH);
        Hear(MSG_RESP_REFRESH_MATCH_DATA.Parser, static reply => Post(SysMessageTypes.SMT_Arena_RefreshMatchData, 0, reply));
        Hear(MSG_ARENA_AWARD_INFO.Parser, _ => SetRewardBox(1));
        Hear(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD.Parser, ON_MSG_RESP_ARENA_GET_SHOWDOWN_REWARD);
    }

    private void ClearShowdown()
    {
        _ArenaData = null;
        IsClickMatch = false;
        RewardBoxState = 0;
    }

    private void SetRewardBox(int state)
    {
        RewardBoxState = state;
        Post(SysMessageTypes.SMT_Arena_ShowFlag, state);
    }

    private void ON_MSG_DBSERVER_ARENA_INFO(MSG_DBSERVER_ARENA_INFO push)
    {
        _ArenaData = push;
        ReceiveTime = SysMgr.Now;
        RequestReward(EM_ARENA_TYPE.EArenaShowdown);
    }

    private void BuyFightTime(bool isUseItem)
    {
        GetBuyLeftCount(); // on a new day the count begins anew
        _ArenaData?.AddFightCount += isUseItem ? 0u : 1;
        Fights = Fights.Buy(Rules);
    }

    private void ON_MSG_RESP_BUY_FIGHT_COUNT(MSG_RESP_BUY_FIGHT_COUNT reply)
    {
        if (reply.RetCode == 0)
        {
            BuyFightTime(reply.IsUseItem);
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"buying a challenge: {reply.RetCode}");
        }
        Post(SysMessageTypes.SMT_Arena_Buy, reply.RetCode);
    }

    /// <summary>What comes next is the battle itself. Where it doesn't, the session hears of it, and the next one can be asked for.</summary>
    private void ON_MSG_RESP_ARENA_MATCH(MSG_RESP_ARENA_MATCH reply)
    {
        if (reply.RetCode != 0)
        {
            IsClickMatch = false;
            BattleScheduler.singleton.LinkErrorAndExit((byte)BATTLE_ERROR_TYPE.EtError, E_CombatType.Arena);
        }
        Post(SysMessageTypes.SMT_Arena_Match, reply.RetCode, reply);
    }

    private void ON_MSG_RESP_ARENA_GET_SHOWDOWN_REWARD(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            SetRewardBox(0);
            Post(SysMessageTypes.SMT_Arena_RankDayReward2, 0, reply);
        }
    }
}
