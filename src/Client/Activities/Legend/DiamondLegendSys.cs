using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <summary>
/// The system of the legends event. The player visits one of the races (peoples) of the game. When the visit ends, a hero offers to join for gems.
/// </summary>
public sealed class DiamondLegendSys : Sys_Singleton<DiamondLegendSys>, ISubSys
{
    private ST_DIAMOND_LEGEND? _DiamondLegendData;

    /// <summary>The days on which the player can visit races, counted from the first login.</summary>
    private static PlayerDays Days
    {
        get
        {
            var activity = SchemeMgr.singleton.GetActivityInfoMgr().GetDiamondLegendActivity();
            return PlayerDays.OfVisits(SysMgr.GetInstance().RegisterTime, firstDay: activity.StartTime, activity.Duration);
        }
    }

    /// <summary>Returns the seconds for which visits are still possible; 0 if they aren't.</summary>
    public static long GetRemainTime() => Days.Contains(SysMgr.Now) ? Days.End - SysMgr.Now : 0;

    /// <summary>Returns the state of the player's visit.</summary>
    public ST_DIAMOND_LEGEND GetDiamondLegendData() => _DiamondLegendData ??= new();

    /// <summary>Whether the player has chosen a race to visit. Stays true after the hero's offer has expired, until <see cref="ClearDiamonLegendData"/> is called.</summary>
    public bool IsUnderWay => GetDiamondLegendData().Progress != EM_DIAMOND_LEGEND_PROGRESS.EDlpVisit; // EDlpVisit: the player can choose a race

    /// <summary>Whether the visit has ended and a hero offers to join. False once the offer has expired.</summary>
    public bool HasOffer => IsUnderWay && !HasOfferExpired && GetDiamondLegendData().VisitWaitTime <= SysMgr.Now;

    public static bool CheckActivityIsOpen() => GetRemainTime() > 0;

    private bool HasOfferExpired => GetDiamondLegendData().VisitExchangeTime != 0 && GetDiamondLegendData().VisitExchangeTime <= SysMgr.Now;

    /// <summary>Clears the visit, so that the player can choose a race again.</summary>
    public void ClearDiamonLegendData() => _DiamondLegendData = new();

    /// <param name="race">Number of the race, from 1 to 5.</param>
    public void RequestVisit(int race) => SendOnce<MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT>(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT { ChooseRace = race });

    /// <summary>Asks which hero the player has met.</summary>
    public void RequestVisitResult() => Send(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT());

    /// <summary>Accepts the hero's offer for gems (EOpItemExchange), or sends the hero away (EOpCancel).</summary>
    public void RequestExchange(EM_DIAMOND_LEGEND_OPERATE operate) => SendOnce<MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE>(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_EXCHANGE { OperateType = operate });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_DIAMOND_LEGEND_INFO.Parser, push => _DiamondLegendData = push.DiamondLegendData);
        Hear(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT.Parser, ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT);
        Hear(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT.Parser, ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT);
        Hear(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE.Parser, ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE);
    }

    public void Clear() => _DiamondLegendData = null;

    private void ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT reply)
    {
        if (reply.RetCode == 0)
        {
            _DiamondLegendData = new() { Progress = EM_DIAMOND_LEGEND_PROGRESS.EDlpWait, ChooseRace = reply.ChooseRace, VisitWaitTime = reply.VisitWaitTime };
        }
        Post(SysMessageTypes.SMT_Activity_DiamondLegend_Visit, reply.RetCode);
    }

    private void ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT reply)
    {
        if (reply.RetCode == 0 && _DiamondLegendData != null)
        {
            _DiamondLegendData.HeroListId = reply.HeroListId;
            _DiamondLegendData.VisitExchangeTime = reply.VisitExchangeTime;
        }
        Post(SysMessageTypes.SMT_Activity_DiamondLegend_VisitResult, reply.RetCode);
    }

    private void ON_MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE(MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE reply)
    {
        if (reply.RetCode == 0)
        {
            ClearDiamonLegendData();
        }
        Post(SysMessageTypes.SMT_Activity_DiamondLegend_ExchangeResult, reply.RetCode);
    }
}
