namespace Vantor.UI.Rank;

/// <summary>A ranking: the first three on their podium, the others in a list. When its time is over, it is asked for anew.</summary>
public abstract class RankView<T> : RankPage
{
    /// <summary>Seconds that a list stays at least, should the server's date have passed already.</summary>
    protected const int Patience = 10;

    protected const int RefreshesIn = 339008;

    private IReadOnlyList<T> _entries = [];
    private SceneObject _row = null!;
    private TimeTextCtrl _refreshTime = null!;

    protected abstract AssetInfo RowSkin { get; }

    protected override void Created()
    {
        base.Created();
        _row = RowSkin.LoadTemplate();
        List._OnItemShow += (row, index) => ShowRow(row, _entries[index + RankPodium.Places]);
        _refreshTime = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _refreshTime.TimeOverEvent += OnTimeOver;
        foreach (var part in (string[])["GO_NoData", "GO_List", "Text_Time"])
        {
            Controls.Get(part).SetActive(false);
        }
    }

    /// <summary>Asks for the list.</summary>
    protected abstract void Ask();

    protected abstract void ShowRow(SceneObject row, T entry);

    protected abstract void ShowTop(IEnumerable<T> first);

    protected virtual void ShowRefreshTime(TimeTextCtrl time, long seconds) => time.ShowTime(seconds, styleTxt: Text(RefreshesIn), aType: TimeTextType.RankType);

    /// <summary>A list that isn't seen is asked for when it is seen again, and an empty one when the player asks.</summary>
    protected virtual void OnTimeOver()
    {
        if (Owner.ActiveInHierarchy && Controls.Get("GO_List").ActiveSelf)
        {
            _refreshTime.Owner.SetActive(false);
            Ask();
        }
    }

    /// <param name="seconds">How long the list is good; null where that isn't said.</param>
    protected void Show(IReadOnlyList<T> entries, long? seconds)
    {
        _entries = entries;
        ShowList(entries.Count > 0);
        _refreshTime.Owner.SetActive(seconds != null);
        if (seconds != null)
        {
            ShowRefreshTime(_refreshTime, Math.Max(Patience, seconds.Value));
        }
        if (entries.Count > 0)
        {
            ShowTop(entries.Take(RankPodium.Places));
            List.Init(Math.Max(0, entries.Count - RankPodium.Places), _row);
        }
    }

    /// <summary>Nobody is ranked yet: tells when the list is made anew.</summary>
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
