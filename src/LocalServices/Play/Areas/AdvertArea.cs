namespace Vantor.LocalServices;

/// <summary>Adverts that the player watches for a reward. Those that open reward boxes faster belong to <see cref="RewardBoxArea"/>.</summary>
internal sealed class AdvertArea : Area
{
    public AdvertArea(Session session)
        : base(session) => On<MSG_REQUEST_AD_WELFARE>(request => Send(new MSG_RESP_AD_WELFARE { RetCode = (int)Watch(request.AdType), AdType = request.AdType }));

    public override void Enter()
    {
        foreach (var advert in Player.Adverts.AdDatas)
        {
            RenewOnNewDay(advert);
            advert.LastUseTime = Clock.LimitToNow(advert.LastUseTime); // a time in the future was saved while the device's clock was wrong
        }
        Send(Player.Adverts);
    }

    private void RenewOnNewDay(ST_AD_DATA advert)
    {
        if (ServerClock.DayOf(advert.LastUseTime) != Clock.Today)
        {
            advert.DayUseCount = 0;
            advert.LastUseTime = 0;
        }
    }

    /// <summary>Gives the reward for an advert, unless the day's limit is reached or the cooldown isn't over.</summary>
    private Refusal Watch(EM_AD_TYPE type)
    {
        if (Player.Adverts.AdDatas.FirstOrDefault(advert => advert.AdType == type) is not { } advert
            || !Tables.Get<AdInfoList>()._List.TryGetValue((int)type, out var rules))
        {
            return Refusal.Unspecified;
        }
        RenewOnNewDay(advert);
        if (advert.DayUseCount >= rules.timesPerDay || advert.LastUseTime + rules.cooling > Clock.Seconds)
        {
            return Refusal.TooEarly;
        }
        advert.DayUseCount++;
        advert.LastUseTime = Clock.Seconds;
        if (type == EM_AD_TYPE.EArenaPointProtect) // the only type that players have so far
        {
            Session.ArenaOf(Player.LastArena).ImproveLastResult(); // gives back the points that the last battle has cost, or doubles those that it has brought
        }
        return Refusal.None;
    }
}
