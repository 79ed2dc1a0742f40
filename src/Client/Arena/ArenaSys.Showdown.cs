using ArenaMsg;
using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.Sys.Arena;

/// <content>
/// The part for the showdown, an arena in which the player chooses opponents from a list. Each battle uses up a challenge. Challenges recover with time, and
/// more can be bought. The client counts them by the same rules as the server.
/// </content>
public sealed partial class ArenaSys
{
    /// <summary>Value of <see cref="RewardBoxState"/> while the player can open the reward box.</summary>
    internal const int BoxIsFull = 1;

    private MSG_DBSERVER_ARENA_INFO? _ArenaData;

    /// <summary>When the number of bought challenges was last loaded or reset, in seconds of the server clock.</summary>
    private long ReceiveTime;

    /// <summary>Whether a new day has begun for which the server hasn't been asked about the reward box yet.</summary>
    private bool _isDailyRequestDue;

    /// <summary>Whether the player has chosen an opponent. Until that battle is over, no other opponent can be chosen.</summary>
    public bool IsClickMatch { get; set; }

    /// <summary><see cref="BoxIsFull"/> if the player can open the reward box for the player's rank, else 0.</summary>
    public int RewardBoxState { get; private set; }

    /// <summary>The player's remaining challenges; none until the server has sent them.</summary>
    private Challenges OwnChallenges
    {
        get => _ArenaData == null ? new(0, SysMgr.Now) : new((int)_ArenaData.RemainFightCount, _ArenaData.FightRecoverTime);
        set
        {
            _ArenaData?.RemainFightCount = (uint)value.Left;
            _ArenaData?.FightRecoverTime = value.Since;
        }
    }

    private static ArenaBaseInfo Rules => _ArenaInfoMgr.ArenaBaseInfo;

    public ArenaSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(_ =>
    {
        if (_isDailyRequestDue)
        {
            AskForRewardBox();
        }
    });

    /// <summary>
    /// Returns when the season began, in seconds of the server clock; 0 until the server has sent the season. If a new season has begun, restores all
    /// challenges.
    /// </summary>
    public long GetStartTime()
    {
        if (_ArenaData is not { } arenaData)
        {
            return 0;
        }
        var start = ArenaSeason.GetStart(arenaData.StartTime, Rules.Duration);
        if (start != arenaData.StartTime)
        {
            arenaData.StartTime = start;
            arenaData.AddFightCount = 0; // the number of bought challenges
            arenaData.FightRecoverTime = 0;
            arenaData.RemainFightCount = (uint)Rules.MaxNum;
        }
        return start;
    }

    /// <summary>Returns the seconds since the season began.</summary>
    public int GetArenaTime() => ArenaSeason.GetPassedSeconds(GetStartTime());

    /// <summary>Returns the seconds until the season ends; negative if it is over or its start is unknown.</summary>
    public int GetArenaRemainTime() => ArenaSeason.GetRemainTime(GetArenaTime(), Rules.Duration);

    /// <summary>Returns the current day of the season, from 0. Each day has its own rank rewards.</summary>
    public int GetCurArenaRankRewardId() => (int)(GetArenaTime() / SysMgr.SecondsADay);

    /// <summary>Returns how many challenges the player has left, including those that have recovered in the meantime.</summary>
    public int GetFightCount()
    {
        OwnChallenges = OwnChallenges.At(SysMgr.Now, Rules);
        return OwnChallenges.Left;
    }

    /// <summary>Returns the seconds since the next challenge started to recover. Has no meaning while the player has the maximum number.</summary>
    public ulong GetFightRecoverPastTime() => _ArenaData == null ? 0 : (ulong)Math.Max(0, SysMgr.Now - _ArenaData.FightRecoverTime);

    /// <summary>Counts a challenge that the player has used.</summary>
    public void UseFightTime()
    {
        if (GetFightCount() > 0)
        {
            OwnChallenges = OwnChallenges.Use(SysMgr.Now, Rules);
        }
    }

    /// <summary>Returns how many challenges the player can still buy for gems today; 0 while the player has the maximum number.</summary>
    public int GetBuyLeftCount()
    {
        if (_ArenaData is not { } arenaData || GetFightCount() >= Rules.MaxNum)
        {
            return 0;
        }
        if (SysMgr.DayOf(ReceiveTime) < SysMgr.Today)
        {
            ReceiveTime = SysMgr.Now;
            arenaData.AddFightCount = 0;
        }
        return Rules.AddMax - (int)arenaData.AddFightCount;
    }

    /// <summary>Requests new opponents to choose from.</summary>
    public void RequestRefresh() => SendOnce<MSG_RESP_REFRESH_MATCH_DATA>(new MSG_REQUEST_REFRESH_MATCH_DATA());

    /// <summary>
    /// Buys a challenge with a ticket from the bag, or with gems. If the season is about to end, only tells the player so: the challenge couldn't be used.
    /// </summary>
    public void RequestByFightCount(bool IsUseItem)
    {
        if (!ArenaSeason.WarnIfClosing(GetArenaRemainTime()))
        {
            SendOnce<MSG_RESP_BUY_FIGHT_COUNT>(new MSG_REQUEST_BUY_FIGHT_COUNT { IsUseItem = IsUseItem });
        }
    }

    /// <summary>Opens the reward box for the player's rank. To ask only whether there is a box, use <see cref="AskForRewardBox"/>.</summary>
    public void RequestReward() => SendOnce<MSG_RESP_ARENA_GET_SHOWDOWN_REWARD>(new MSG_REQUEST_ARENA_GET_SHOWDOWN_REWARD());

    private void HearShowdown()
    {
        HearNewDay(() => _isDailyRequestDue = true);
        Hear(MSG_DBSERVER_ARENA_INFO.Parser, ON_MSG_DBSERVER_ARENA_INFO);
        Hear(MSG_RESP_BUY_FIGHT_COUNT.Parser, ON_MSG_RESP_BUY_FIGHT_COUNT);
        Hear(MSG_RESP_ARENA_MATCH.Parser, ON_MSG_RESP_ARENA_MATCH);
        Hear(MSG_RESP_REFRESH_MATCH_DATA.Parser, static reply => Post(SysMessageTypes.SMT_Arena_RefreshMatchData, 0, reply));
        Hear(MSG_ARENA_AWARD_INFO.Parser, _ => SetRewardBox(BoxIsFull));
        Hear(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD.Parser, ON_MSG_RESP_ARENA_GET_SHOWDOWN_REWARD);
    }

    private void ClearShowdown()
    {
        _ArenaData = null;
        _isDailyRequestDue = false;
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
        AskForRewardBox();
    }

    /// <summary>
    /// Asks whether a reward box is waiting. If so, the server sends MSG_ARENA_AWARD_INFO. Does nothing in the last half hour of a season.
    /// </summary>
    private void AskForRewardBox()
    {
        _isDailyRequestDue &= GetArenaRemainTime() <= ArenaSeason.LastHalfHour;
        RequestReward(EM_ARENA_TYPE.EArenaShowdown); // RequestReward() without an argument would open the box
    }

    /// <summary>Counts a challenge that the player has bought.</summary>
    private void BuyFightTime(bool isPaidWithTicket)
    {
        GetBuyLeftCount(); // resets the count on a new day
        _ArenaData?.AddFightCount += isPaidWithTicket ? 0u : 1; // only purchases with gems are limited
        OwnChallenges = OwnChallenges.Buy(Rules);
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

    /// <summary>Handles the server's answer to the choice of an opponent. After a refusal, cancels the battle.</summary>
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
