using MapMsg;

namespace Vantor.UI.Team;

/// <summary>The base class of the lists of team invitations and applications.</summary>
public abstract class TeamHandleListPanel : UIBase_Panel
{
    private InfiniteScrollView2 _scrollview = null!;
    private SceneObject _item = null!;
    private TeamMgr? _mgr;

    /// <summary>Text id of the title.</summary>
    protected abstract int Title { get; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamHandleListPanel_prefab;

    public override void OnCreate()
    {
        _item = ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamHandleListItem_prefab.LoadTemplate();
        _scrollview = Controls.Get<InfiniteScrollView2>("Content");
        _scrollview._OnItemShow += (row, index) => GetOrAddItem(row).Init(GetUnansweredPlayers(_mgr!)!.GetAt(index).Value, closePanel: () => Close());
        Controls.Get<Label>("TitleTxt").Text = Text(Title);
        Controls.OnClick("Btn_Clear", OnBtnClearClick);
        CloseWith("Btn_Close");
    }

    public void Init(TeamMgr mgr)
    {
        _mgr = mgr;
        mgr.onInviterChanged += RefreshUI;
        mgr.onApplicationChanged += RefreshUI;
        RefreshUI();
    }

    public override void OnClosed()
    {
        base.OnClosed();
        if (_mgr != null)
        {
            _mgr.onInviterChanged -= RefreshUI;
            _mgr.onApplicationChanged -= RefreshUI;
        }
    }

    /// <summary>Returns the players who wait for an answer, by id; null if there have been none yet.</summary>
    protected abstract OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO>? GetUnansweredPlayers(TeamMgr mgr);

    /// <summary>Returns the component that fills a row.</summary>
    protected abstract TeamHandleListItem GetOrAddItem(SceneObject row);

    /// <summary>Refuses all players in the list.</summary>
    protected abstract void OnBtnClearClick();

    private void RefreshUI()
    {
        var waiting = GetUnansweredPlayers(_mgr!);
        var count = waiting?.Count ?? 0;
        _scrollview.Init(count, _item, Refresh: true);
        Controls.Get("Empty").SetActive(count == 0);
        if (waiting is { Count: 0 })
        {
            Close();
        }
    }
}
