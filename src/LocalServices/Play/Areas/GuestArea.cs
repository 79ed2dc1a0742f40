using ActivityMsg;
using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>Guest heroes: each can be invited once a week, for three days. Guest heroes can't be upgraded.</summary>
internal sealed class GuestArea : Area
{
    /// <summary>Seconds that a guest stays.</summary>
    public const long StaySeconds = 3 * ServerClock.SecondsADay;

    public GuestArea(Session session)
        : base(session) => On<MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME>(request =>
        {
            var result = Invite(request.Id);
            Send(new MSG_RESP_ACTIVITY_GET_LIMIT_TIME { RetCode = (int)result, Id = request.Id, Bget = result == ActivityRetCode.Msg_Error_Activity_None });
        });

    /// <summary>
    /// The events that offer guest heroes whom the player doesn't own. BGet marks heroes who were invited this week, or are still here from last week.
    /// </summary>
    public IEnumerable<ACTIVITY_LIMIT_TIME> Events => Tables.Get<ActivityInfo>().LimitHeroList.Where(guest => !IsOwn(guest.Value.MarkId)).Select(guest => new ACTIVITY_LIMIT_TIME
    {
        Id = guest.Key,
        Type = ACTIVITY_TYPE.AtHeroLimitTime,
        Name = guest.Value.Name,
        Desc = guest.Value.Desc,
        MarkId = guest.Value.MarkId,
        ExpireAt = EventWeeks.PeriodInSeconds.End - 1, // so that players see the last day, not the day after it
        HeroLimitTime = StaySeconds,
        BGet = EventWeeks.Current.EventsWithInvitedGuest.Contains(guest.Key) || Roster.Has(guest.Value.MarkId),
    });

    /// <summary>Whether the player has a hero for good, not only as a guest.</summary>
    private bool IsOwn(int hero)
    {
        var isPermanent = Roster.Has(hero) && !Guests.Any(guest => guest.HeroId == hero);
        // Some guests are copies of a real hero, with their own ids.
        var hasRealHero = Tables.Get<HeroInfoList>()._LimitList.TryGetValue(hero, out var copy) && Roster.Has(copy.RealHero);
        return isPermanent || hasRealHero;
    }

    private IEnumerable<HERO_INFO> Guests => Player.Heroes.Data.Where(static hero => hero.IsLimitHero);

    public override void Enter()
    {
        RemoveReplacedGuests();
        foreach (var guest in Guests)
        {
            ScheduleLeave(guest);
        }
    }

    /// <summary>Removes the guests whose time is over. Each of them leaves a mail.</summary>
    public void RemoveExpiredGuests()
    {
        const int thanksText = 682152;
        const int farewellText = 682153;
        var gone = Guests.Where(guest => guest.ExpireAt <= Clock.Seconds).ToList();
        Remove(gone);
        foreach (var guest in gone)
        {
            var mail = Mails.Write(thanksText, farewellText);
            mail.FromName = Tables.Get<HeroInfoList>()._List[guest.HeroId].NameId;
            Mails.Send(OwnId, mail);
        }
    }

    /// <summary>Removes the guests whose real heroes the player owns by now.</summary>
    public void RemoveReplacedGuests() => Remove([.. Guests.Where(guest => IsOwn(guest.HeroId))]);

    private void Remove(List<HERO_INFO> gone)
    {
        if (gone.Count == 0)
        {
            return;
        }
        foreach (var guest in gone)
        {
            Island.RemoveGuard(guest.HeroId);
            Player.Heroes.Data.Remove(guest);
            if (guest.GotRewards != 0) // the player has claimed the reward of the hero's story
            {
                Player.RewardedGuests.Add(guest.HeroId);
            }
        }
        Send(new MSG_NOTICE_REMOVE_HERO { HeroId = { gone.Select(static guest => guest.HeroId) } });
        SendPower();
    }

    /// <summary>
    /// Invites a guest hero. Sends the hero before the answer, because the client would otherwise show that the hero has already left.
    /// </summary>
    private ActivityRetCode Invite(int id)
    {
        if (!Tables.Get<ActivityInfo>().LimitHeroList.TryGetValue(id, out var info) || Player.Expedition.Data.CurStageId < info.ExpStage)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Id;
        }
        if (Roster.Has(info.MarkId) || IsOwn(info.MarkId) || !EventWeeks.Current.EventsWithInvitedGuest.Add(id))
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        var guest = Roster.CreateHero(info.MarkId);
        guest.Level = Player.Heroes.Data.Select(static hero => hero.Level).DefaultIfEmpty(1).Max();
        guest.IsLimitHero = true;
        guest.GotRewards = Player.RewardedGuests.Contains(info.MarkId) ? 1 : 0;
        guest.ExpireAt = Clock.Seconds + StaySeconds;
        Roster.Add(guest);
        ScheduleLeave(guest);
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    private void ScheduleLeave(HERO_INFO guest) => Later(Math.Max(0, guest.ExpireAt - Clock.Seconds), RemoveExpiredGuests);
}
