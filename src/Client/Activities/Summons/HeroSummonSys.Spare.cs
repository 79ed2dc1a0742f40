using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroSummonSys
{
    /// <summary>Returns how often the player has drawn, and which gifts are claimed. Null until the server has sent the data.</summary>
    public ST_HERO_SUMMON_INFO? GetHeroSummonData() => _HeroSummonData;

    /// <summary>Returns when draws began to count, in seconds of the server clock; 0 until the server has sent it.</summary>
    public long GetHeroSummonStartTime() => _HeroSummonData?.StartTime ?? 0;

    /// <summary>Whether the player has drawn often enough for a gift. Stays true after the gift is claimed.</summary>
    /// <param name="position">Index of the gift, from 0.</param>
    public bool CanReward(int position) => Count > 0 && Count >= Event._HeroSummonInfoList[position].PumpCount;

    /// <summary>Whether the event is running, or ended yesterday. Gifts can be claimed even if this is false.</summary>
    public static bool CheckActivityIsOpen() =>
        PlayerDays.Of(SysMgr.GetInstance().RegisterTime, firstDay: Event.StartTime, Event.Duration + 1).Contains(SysMgr.Now);
}
