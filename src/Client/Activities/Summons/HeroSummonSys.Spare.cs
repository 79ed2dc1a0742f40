using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroSummonSys
{
    /// <summary>Whether today is one of the days of the event, or the day after them. Gifts can be claimed even later.</summary>
    public static bool CheckActivityIsOpen() =>
        PlayerDays.Of(SysMgr.GetInstance().RegisterTime, firstDay: Event.StartTime, Event.Duration + 1).Contains(SysMgr.Now);
}
