using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.LocalServices;

/// <summary>Gifts for card draws in a player's first days. The player can also claim them later, but only draws in these days count.</summary>
internal sealed class DrawGiftArea : Area
{
    public DrawGiftArea(Session session)
        : base(session) => On<MSG_REQUEST_ACTIVITY_HERO_SUMMON_GET_REWARD>(request => Send(new MSG_RESP_ACTIVITY_HERO_SUMMON_GET_REWARD { RetCode = (int)Claim(request.ListId), ListId = request.ListId }));

    private HeroSummonActivity Event => Tables.Get<ActivityInfo>().aHeroSummonActivity;

    private PlayerDays Days => PlayerDays.Of(Player.Registered, firstDay: Event.StartTime, Event.Duration);

    public override void Enter()
    {
        Player.Summons.StartTime = Days.Begin;
        Send(new MSG_DBSERVER_ACTIVITY_HERO_SUMMON { HeroSummonInfo = Player.Summons });
    }

    /// <summary>Counts card draws. To be called for draws of any kind.</summary>
    public void CountDraws(int draws)
    {
        if (Days.Contains(Clock.Seconds))
        {
            Player.Summons.SummonCount += draws;
            Send(new MSG_NOTICE_ACTIVITY_HERO_SUMMON_INFO { SummonCount = Player.Summons.SummonCount });
        }
    }

    private ActivityRetCode Claim(int id)
    {
        // In the table, List is the id of a gift, and PumpCount the number of draws that the gift requires.
        var gift = Event._HeroSummonInfoList.Find(gift => gift.List == id);
        if (gift == null || Player.Summons.SummonCount < Math.Max(gift.PumpCount, 1))
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        if ((Player.Summons.RewardFlag & (1u << id)) != 0)
        {
            return ActivityRetCode.Msg_Error_Activity_AlreadyGet;
        }
        Player.Summons.RewardFlag |= 1u << id;
        Purse.Gain(gift.RewardList);
        return ActivityRetCode.Msg_Error_Activity_None;
    }
}
