namespace Vantor.UI.Rank;

/// <summary>Base class of pages with a ranking: the first three on a podium, the others in a list. Renews the list when it expires.</summary>
public abstract class RankView<T> : RankPage
{
    /// <summary>Minimum number of seconds until the list is requested again, even if the server says that it has already expired.</summary>
    protected const int MinRequestInterval = 10;

    private IReadOnlyList<T> _entries = [];

    /// <summary>The template of the rows.</summary>
    private SceneObject _rowTemplate = null!;
    private TimeTextCtrl _refreshTime = null!;

    protected abstract AssetInfo RowSkin { get; }

    protected override void Created()
    {
        base.Created();
        _rowTemplate = RowSkin.LoadTemplate();
        List._OnItemShow += (row, index) => ShowRow(row, _entries[index + RankPodium.Places]);
        _refreshTime = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _refreshTime.TimeOverEvent += OnTimeOver;
        foreach (var control in (string[])["GO_NoData", "GO_List", "Text_Time"])
        {
            Controls.Get(control).SetActive(false);
        }
    }

    /// <summary>Requests the list.</summary>
    protected abstract void RequestList();

    protected abstract void ShowRow(SceneObject row, T entry);

    /// <summary>Shows the first three on the podium.</summary>
    protected abstract void ShowTop(IEnumerable<T> first);

    /// <summary>Shows the time until the next list is made.</summary>
    protected virtual void ShowRefreshTime(TimeTextCtrl time, long seconds) => time.ShowTime(seconds, styleTxt: Text(SharedTexts.RefreshesInPrefix), aType: TimeTextType.RankType);

    /// <summary>
    /// Requests a new list when the current one has expired. Does nothing if another tab is selected or the page is empty: the next click on the tab
    /// requests the list.
    /// </summary>
    protected virtual void OnTimeOver()
    {
        if (Owner.ActiveSelf && Controls.Get("GO_List").ActiveSelf)
        {
            _refreshTime.Owner.SetActive(false);
            RequestList();
        }
    }

    /// <param name="seconds">Seconds until the list expires; null to show no countdown.</param>
    protected void Show(IReadOnlyList<T> entries, long? seconds)
    {
        _entries = entries;
        ShowList(entries.Count > 0);
        _refreshTime.Owner.SetActive(seconds != null);
        if (seconds != null)
        {
            ShowRefreshTime(_refreshTime, Math.Max(MinRequestInterval, seconds.Value));
        }
        if (entries.Count > 0)
        {
            ShowTop(entries.Take(RankPodium.Places));
            List.Init(Math.Max(0, entries.Count - RankPodium.Places), _rowTemplate);
        }
    }

    /// <summary>Shows that the ranking is empty, and when the next list is made.</summary>
    protected void NoListData(long seconds)
    {
        ShowList(false);
        _refreshTime.Owner.SetActive(false);
        ShowRefreshTime(Controls.Get("GO_NoData").Transform.Find("Empty/Text_Time")!.Owner.GetOrAddComponent<TimeTextCtrl>(), seconds);
    }

    private void ShowList(bool isShown)
    {
        Controls.Get("GO_NoData").SetActive(!isShown);
        Controls.Get("GO_List").SetActive(isShown);
    }
}
