using GuildMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guild;

/// <summary>
/// The list of times at which guilds can hunt, with the number of bookings. The server calls such a time a session.
/// </summary>
public sealed class HuntEvenings
{
    private readonly InfiniteScrollView2 _list;
    private readonly List<HuntingTime> _huntingTimeList = HuntTexts.huntConfigInfo.HuntingTimeList;
    private readonly Action<HuntingTime> _onClick;

    /// <summary>Number of guilds that have booked each time, by weekday and hour.</summary>
    private readonly Dictionary<string, uint> _sessionStateDic = [];
    private HuntingTime? _curSelectItem;

    /// <param name="screen">The screen that contains the list.</param>
    public HuntEvenings(UIBase screen, InfiniteScrollView2 list, Action<HuntingTime> click)
    {
        _list = list;
        _onClick = click;
        list._OnItemShow += OnItemshow;
        screen.Hear<MSG_RESP_GUILD_HUNT_BOOKING_INFOS>(SysMessageTypes.SMT_GuildHunt_GetBookingInfo, reply =>
        {
            _sessionStateDic.Clear();
            foreach (var (session, count) in reply.Session.Zip(reply.SessionCount))
            {
                _sessionStateDic[KeyOf(session.Weekday, session.Hour)] = count;
            }
            RefreshList();
        });
        InitUI();
    }

    /// <summary>The time that the player has chosen; null for none.</summary>
    public HuntingTime? curSelectItem
    {
        get => _curSelectItem;
        set
        {
            _curSelectItem = value;
            RefreshList();
        }
    }

    /// <summary>Shows the list, scrolled to the booked time if there is one, and requests the number of bookings.</summary>
    public void InitUI()
    {
        _list.Init(_huntingTimeList.Count, Template, Math.Max(0, _huntingTimeList.FindIndex(IsBooked)));
        GuildHuntingSys.GetInstance().RequestGuildBookingInfo();
    }

    private static SceneObject Template => ABResourcesFolder.GetInstance().UI.Guild.Hunt.Prefab.GuildHuntBookingItem_prefab.LoadTemplate();

    private static string KeyOf(int weekday, int hour) => $"{weekday}_{hour}";

    private static bool IsBooked(HuntingTime time) =>
        GuildHuntingSys.GetInstance().curHuntInfo?.Session is { } booked && booked.Weekday == time.Weekday && booked.Hour == time.StartHour;

    private void RefreshList() => _list.Init(_huntingTimeList.Count, Template, Refresh: true);

    private void OnItemshow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<GuildHuntBookingItem>(added => added.Clicked += _onClick);
        var time = _huntingTimeList[index];
        item.Init(time, _sessionStateDic.GetValueOrDefault(KeyOf(time.Weekday, time.StartHour)), IsBooked(time), time == _curSelectItem || IsBooked(time));
    }
}
