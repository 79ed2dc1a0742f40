namespace Vantor.UI.Rank;

/// <summary>
/// A ranking: the first three on their podium, the others in a list, which comes page by page as the player scrolls. When its time is
/// over, it is asked for anew.
/// </summary>
public abstract class RankView<T> : RankPage
{
    /// <summary>Seconds that a list stays at least, should the server's date have passed already, and that an answer may take.</summary>
    private const int _patience = 10;

    protected const int RefreshesIn = 339008;

    private readonly List<T> _entries = [];
    private SceneObject _row = null!;
    private TimeTextCtrl _refreshTime = null!;

    /// <summary>All places that there are.</summary>
    private int _total;

    /// <summary>When the next page may be asked for.</summary>
    private double _nextPage;

    protected abstract AssetInfo RowSkin { get; }

    protected override void Created()
    {
        base.Created();
        _row = RowSkin.LoadTemplate();
        List._OnItemShow += (row, index) => ShowRow(row, _entries[index + RankPodium.Places]);
        List.OnScrollValueChangedEvent += AskForMore;
        _refreshTime = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _refreshTime.TimeOverEvent += Reload;
        foreach (var part in (string[])["GO_NoData", "GO_List", "Text_Time"])
        {
            Controls.Get(part).SetActive(false);
        }
    }

    /// <summary>Asks for a page.</summary>
    /// <param name="start">Its first place, from 0.</param>
    protected abstract void Ask(int start);

    protected abstract void ShowRow(SceneObject row, T entry);

    protected abstract void ShowTop(IEnumerable<T> first);

    protected virtual void ShowRefreshTime(TimeTextCtrl time, long seconds) => time.ShowTime(seconds, styleTxt: Text(RefreshesIn), aType: TimeTextType.RankType);

    /// <summary>Shows a page: the first one anew, further ones below what is there.</summary>
    /// <param name="start">Its first place, from 0.</param>
    /// <param name="seconds">How long the list is good; null where that isn't said.</param>
    protected void Show(IReadOnlyCollection<T> page, int start, int total, long? seconds)
    {
        if (page.Count == 0 && total > 0 && _entries.Count > 0)
        {
            _total = _entries.Count; // more are counted than listed
            return;
        }
        var isFirst = start == 0;
        if (!isFirst && start != _entries.Count)
        {
            return; // of a list that has been replaced
        }
        if (isFirst)
        {
            _entries.Clear();
        }
        _entries.AddRange(page);
        _total = total;
        _nextPage = 0;
        Controls.Get("GO_NoData").SetActive(_entries.Count == 0);
        Controls.Get("GO_List").SetActive(_entries.Count > 0);
        if (isFirst)
        {
            ShowTop(_entries.Take(RankPodium.Places));
            _refreshTime.Owner.SetActive(seconds != null);
            ShowRefreshTime(_refreshTime, Math.Max(_patience, seconds ?? 0));
        }
        List.Init(Math.Max(0, _entries.Count - RankPodium.Places), _row, Refresh: !isFirst);
    }

    /// <summary>Nobody is ranked yet: tells when the list is made anew.</summary>
    /// <param name="total">All places that there are. With some, this is only a page behind the last one.</param>
    protected void NoListData(int total, long seconds)
    {
        Show([], 0, total, null);
        if (_entries.Count == 0)
        {
            ShowRefreshTime(Controls.Get("GO_NoData").Transform.Find("Empty/Text_Time")!.Owner.GetOrAddComponent<TimeTextCtrl>(), Math.Max(0, seconds));
        }
    }

    /// <summary>So early that the player doesn't reach the end before the next page is there.</summary>
    private void AskForMore()
    {
        const int ahead = 60;
        if (_entries.Count < _total && List.GetCurItemId() + ahead > _entries.Count && Time.Now >= _nextPage)
        {
            _nextPage = Time.Now + _patience;
            Ask(_entries.Count);
        }
    }

    /// <summary>A list that isn't seen is asked for when it is seen again, and an empty one when the player asks.</summary>
    private void Reload()
    {
        if (Owner.ActiveInHierarchy && _entries.Count > 0)
        {
            Ask(0);
        }
    }
}
