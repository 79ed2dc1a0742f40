using GuildMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>The evenings on which can be hunted, with how many guilds come on each. The moon shines over the guild's own, and over the chosen one.</summary>
public sealed class HuntEvenings
{
    private readonly InfiniteScrollView2 _list;
    private readonly List<HuntingTime> _huntingTimeList = HuntTexts.Rules.HuntingTimeList;
    private readonly Action<HuntingTime> _click;
    private MSG_RESP_GUILD_HUNT_BOOKING_INFOS? _counts;
    private HuntingTime? _chosen;

    /// <param name="screen">On which the list stands.</param>
    public HuntEvenings(UIBase screen, InfiniteScrollView2 list, Action<HuntingTime> click)
    {
        _list = list;
        _click = click;
        list._OnItemShow += OnItemShow;
        screen.Hear<MSG_RESP_GUILD_HUNT_BOOKING_INFOS>(SysMessageTypes.SMT_GuildHunt_GetBookingInfo, reply =>
        {
            _counts = reply;
            Refresh();
        });
        Show();
    }

    /// <summary>It stays chosen wherever the list is scrolled to.</summary>
    public HuntingTime? Chosen
    {
        get => _chosen;
        set
        {
            _chosen = value;
            Refresh();
        }
    }

    /// <summary>Begins at the evening that the guild has booked, and asks for the counts.</summary>
    public void Show()
    {
        _list.Init(_huntingTimeList.Count, Template, Math.Max(0, _huntingTimeList.FindIndex(IsBooked)));
        GuildHuntingSys.GetInstance().RequestGuildBookingInfo();
    }

    private static SceneObject Template => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntBookingItem_prefab.LoadTemplate();

    private static bool IsBooked(HuntingTime time) => GuildHuntingSys.GetInstance().curHuntInfo?.Session is { } booked && booked.Weekday == time.Weekday && booked.Hour == time.StartHour;

    private void Refresh() => _list.Init(_huntingTimeList.Count, Template, Refresh: true);

    private void OnItemShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<GuildHuntBookingItem>(out var item))
        {
            item = cell.AddComponent<GuildHuntBookingItem>();
            item.Clicked += _click;
        }
        var time = _huntingTimeList[index];
        item.Init(time, CountOf(time), IsBooked(time), time == _chosen || IsBooked(time));
    }

    private uint CountOf(HuntingTime time)
    {
        var index = _counts?.Session.ToList().FindIndex(session => session.Weekday == time.Weekday && session.Hour == time.StartHour) ?? -1;
        return index < 0 ? 0 : _counts!.SessionCount.ElementAtOrDefault(index);
    }
}
