using Vantor.Sys.Activity;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.UI.Activity;

/// <summary>The tabs of the events about heroes: the gifts for raising heroes' stars, and each guest hero.</summary>
public sealed class LimitActivityCtrl : EventTabGroup
{
    /// <summary>Id of the tab with the gifts for raising heroes' stars. No event has this id.</summary>
    private const int _heroGifts = -1;
    private const int _heroGiftsText = 20901;

    protected override string TabName => "LimitActivityTab";

    private static Activity_HeroRewardSys Gifts => Activity_HeroRewardSys.GetInstance();

    private static Activity_LimitHeroSys Guests => Activity_LimitHeroSys.GetInstance();

    protected override IEnumerable<(int Id, string Title, string Icon)> GetEvents() =>
    [
        .. Gifts.HasActivity() ? [(_heroGifts, Text(_heroGiftsText), "HeroGifts")] : Array.Empty<(int, string, string)>(),
        .. Guests.GetLimitHeroList().Select(static activity => (activity.Id, Text(SharedTexts.GuestHero), "Guest")),
    ];

    /// <summary>Whether a gift can be claimed, or the guest hero of the event hasn't been accepted yet.</summary>
    protected override bool HasReward(int id) => id == _heroGifts ? Gifts.CanReward() : !Guests.HasOpen(id);

    protected override ActivityBase CreatePage(int id)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.LimitActivity;
        if (id == _heroGifts)
        {
            return Make<LimitActivity_HeroReward>(skins.HeroReward.Prefab.LimitActivity_HeroReward_prefab);
        }
        var page = Make<LimitActivity_Hero>(skins.LimitHero.Prefab.LimitActivity_Hero_prefab);
        page.ActivityId = id;
        return page;
    }
}
