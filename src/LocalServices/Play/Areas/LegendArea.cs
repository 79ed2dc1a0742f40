using ActivityMsg;
using Vantor.Game.Map;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>The legends event. For one gem, the player visits a race (a people). Soon, a hero offers to join, usually of that race.</summary>
internal sealed class LegendArea : Area
{
    private const int _raceCount = 5; // the shadow race, which is the sixth, can't be visited

    private const int _secondsUntilMeeting = 300;

    public LegendArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT>(request =>
        {
            var result = Begin(request.ChooseRace);
            Send(new MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT { RetCode = (int)result, ChooseRace = request.ChooseRace, VisitWaitTime = Visit.VisitWaitTime });
        });
        On<MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT>(_ =>
        {
            var result = MeetHero();
            Send(new MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT { RetCode = (int)result, HeroListId = Player.Legend.HeroListId, VisitExchangeTime = Player.Legend.VisitExchangeTime });
        });
        On<MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_EXCHANGE>(request =>
        {
            var hero = Visit.HeroListId;
            Send(new MSG_RESP_ACTIVITY_DIAMOND_LEGEND_EXCHANGE { RetCode = (int)AnswerOffer(request.OperateType), HeroListId = hero });
        });
    }

    private DiamondLegendActivity Event => Tables.Get<ActivityInfo>().aDiamondLegendActivity;

    /// <summary>The period in which the player can visit a race.</summary>
    private PlayerDays Days => PlayerDays.OfVisits(Player.Registered, firstDay: Event.StartTime, Event.Duration);

    /// <summary>Whether it is too late to accept the hero's offer.</summary>
    private bool HasExpired => Player.Legend.VisitExchangeTime > 0 && Player.Legend.VisitExchangeTime <= Clock.Seconds;

    /// <summary>
    /// The current visit; an empty one if its offer has expired. The player meets the hero at VisitWaitTime, and the offer ends at VisitExchangeTime.
    /// </summary>
    private ST_DIAMOND_LEGEND Visit
    {
        get
        {
            if (!HasExpired)
            {
                return Player.Legend;
            }
            if (Player.Legend.VisitExchangeTime > Clock.TrustedSeconds)
            {
                return new(); // hides the offer, but doesn't delete it: the device's clock may be wrong
            }
            Player.Legend = new();
            return Player.Legend;
        }
    }

    public override void Enter()
    {
        // The device's clock may have been ahead when these times were saved.
        Visit.VisitWaitTime = Clock.LimitToNow(Visit.VisitWaitTime, plusSeconds: _secondsUntilMeeting);
        Visit.VisitExchangeTime = Clock.LimitToNow(Visit.VisitExchangeTime, plusSeconds: ServerClock.SecondsADay);
        Send(new MSG_DBSERVER_ACTIVITY_DIAMOND_LEGEND_INFO { DiamondLegendData = Visit });
    }

    private ActivityRetCode Begin(int race)
    {
        if (!Days.Contains(Clock.Seconds) || !Days.Contains(Clock.Seconds + _secondsUntilMeeting)) // the event isn't running, or ends before the player would meet a hero
        {
            return ActivityRetCode.Msg_Error_Activity_Expire;
        }
        // In the state EDlpVisit, the player can begin a visit.
        if (Visit.Progress != EM_DIAMOND_LEGEND_PROGRESS.EDlpVisit || race is < 1 or > _raceCount)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, 1))
        {
            return ActivityRetCode.Msg_Error_Activity_Lack_Money;
        }
        Player.Legend = new() { Progress = EM_DIAMOND_LEGEND_PROGRESS.EDlpWait, ChooseRace = race, VisitWaitTime = Clock.Seconds + _secondsUntilMeeting };
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>
    /// Chooses the hero whom the player meets, once for each visit. Also succeeds for an expired offer: the time in the answer tells the client
    /// that the visit is over.
    /// </summary>
    private ActivityRetCode MeetHero()
    {
        if (HasExpired)
        {
            return ActivityRetCode.Msg_Error_Activity_None;
        }
        if (Visit.Progress == EM_DIAMOND_LEGEND_PROGRESS.EDlpVisit || Visit.VisitWaitTime > Clock.Seconds)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        if (Visit.HeroListId == 0)
        {
            Visit.HeroListId = DrawHero();
            Visit.VisitExchangeTime = Math.Min(Clock.Seconds + ServerClock.SecondsADay, Days.End);
        }
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>Draws the hero whom the player meets. Heroes of the visited race are more likely.</summary>
    private int DrawHero()
    {
        var weights = Event._DiamondLegendInfoList.ToDictionary(static legend => legend.Key, legend => legend.Value.Value1 + RaceBonusOf(legend.Key));
        var roll = Random.Shared.Next(weights.Values.Sum());
        return weights.First(legend => (roll -= legend.Value) < 0).Key; // the higher a hero's weight, the more values of the roll choose this hero
    }

    /// <summary>Returns the bonus to a hero's weight in the draw; 0 if the hero isn't of the visited race.</summary>
    private int RaceBonusOf(int hero)
    {
        if (Tables.Get<HeroInfoList>()._List[hero].Race != Visit.ChooseRace)
        {
            return 0;
        }
        return Visit.ChooseRace == TeamRaces.StarRace ? GlobalInfo.DiamondLegendDragon : GlobalInfo.DiamondLegend;
    }

    /// <summary>Ends the visit. If the player accepts the offer, the hero joins for gems.</summary>
    private ActivityRetCode AnswerOffer(EM_DIAMOND_LEGEND_OPERATE answer)
    {
        if (!Event._DiamondLegendInfoList.TryGetValue(Visit.HeroListId, out var legend))
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        if (answer == EM_DIAMOND_LEGEND_OPERATE.EOpItemExchange)
        {
            if (!Purse.Pay(legend.ExchangeList[0]))
            {
                return ActivityRetCode.Msg_Error_Activity_Lack_Money;
            }
            var card = Tables.Get<ItemInfoList>()._List.Values.First(item => (EM_SuperType)item.SuperType == EM_SuperType.E_Card && item.value1 == Player.Legend.HeroListId);
            Purse.Gain([.. Roster.UseHeroCard(card)]);
        }
        Player.Legend = new();
        return ActivityRetCode.Msg_Error_Activity_None;
    }
}
