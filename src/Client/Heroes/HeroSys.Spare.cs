using HeroMsg;
using Vantor.Sys.Hero.Data;
using Vantor.Tools;

namespace Vantor.Sys.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroSys
{
    /// <summary>Returns the soldiers of the player.</summary>
    public List<HeroData> GetSoliderList() => SoliderList;

    /// <summary>Requests only a breakthrough, without raising the hero's level afterwards.</summary>
    public void RequestBreak(int HeroId) => SendOnce<MSG_RESP_BREAK_LEVEL>(new MSG_REQUEST_BREAK_LEVEL { HeroId = HeroId });

    /// <summary>Equivalent to <see cref="GetHeroDataByHeroId"/>.</summary>
    public HeroData? GetHeroDataByHeroIndex(int HeroIndex) => GetHeroDataByHeroId(HeroIndex);

    /// <summary>Returns the two most frequent races among the heroes that guard buildings.</summary>
    public (int Main, int Second) GetBindRace() => aRaceRelationShip.GetBindRace();

    /// <summary>Returns how many guards of each race in <see cref="GetBindRace"/> are needed for the current race bonus; 0 without a bonus.</summary>
    public (int Main, int Second) GetBindRace_Num() => aRaceRelationShip.GetBindRace_Num();

    /// <summary>The player's choice to see the tip about the guards' race bonus only once a day.</summary>
    public OnceADayShow RaceRelationShip_OneDayShow { get; } = new("ShowRaceRelationShipTip2", "ShowRaceRelationShipTip2_NextTime");

    /// <summary>Sends a request that the local servers don't answer. What the request changes is unknown.</summary>
    public void SoulHero(int HeroId) => SendOnce<MSG_RESP_SOUL>(new MSG_REQUEST_SOUL { HeroId = HeroId });
}
