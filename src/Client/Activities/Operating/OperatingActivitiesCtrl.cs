using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>
/// The tabs of the publisher's events. Events about heroes (<see cref="LimitActivityCtrl"/>) and top-up events (<see cref="StoreActiviyCtrl"/>) have their
/// own tabs.
/// </summary>
public sealed class OperatingActivitiesCtrl : EventTabGroup
{
    // Kinds of events, by what they reward: points of daily quests, spent gems, or topped-up gems.
    private const int _questEvent = 1;
    private const int _consumeEvent = 2;
    private const int _chargeEvent = 3;

    /// <summary>The events that have tabs. Some of them may have ended in the meantime.</summary>
    private List<OPERATING_ACTIVITIES_ELEMS> _ActivitieList = [];

    /// <summary>Whether the current events differ from those that the tabs show.</summary>
    public bool HasChanged => !System.GetActivitiesList().SequenceEqual(_ActivitieList);

    protected override string TabName => "ActivitieTab";

    private static OperatingActivitiesSys System => OperatingActivitiesSys.GetInstance();

    protected override IEnumerable<(int Id, string Title, string Icon)> GetEvents()
    {
        _ActivitieList = System.GetActivitiesList();
        return _ActivitieList.Select(static activity => ((int)activity.Id, activity.Title, IconOf(activity)));
    }

    protected override bool HasReward(int id) => System.GetRedPoint((uint)id);

    protected override ActivityBase? CreatePage(int id)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab;
        var activity = _ActivitieList.Find(running => running.Id == id)!;
        ActivitieContent_Base? page = activity switch
        {
            { CheckIn: not null } => Make<Activitie_CheckIn>(skins.Activitie_CheckIn_prefab),
            { Exchange: not null } => Make<Activitie_Exchange>(skins.Activitie_Exchange_prefab),
            { Quests.TypeId: _consumeEvent or _chargeEvent } => Make<Activitie_ConsumeCharge>(skins.Activitie_ConsumeCharge_prefab),
            { Quests.TypeId: _questEvent } => Make<Activitie_Quest>(skins.Activitie_Quest_prefab),
            _ => null,
        };
        if (page != null)
        {
            page.ActivitieData = activity;
        }
        return page;
    }

    private static string IconOf(OPERATING_ACTIVITIES_ELEMS activity) => activity switch
    {
        { CheckIn: not null } => "CheckIn",
        { Exchange: not null } => "Exchange",
        { Quests.TypeId: _consumeEvent or _chargeEvent } => "Gems",
        _ => "Quests",
    };
}
