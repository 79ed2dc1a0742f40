namespace Vantor.UI.Account;

/// <summary>Explains a feature of the game, in tabs of several steps: a picture with a few words, or a longer text.</summary>
public sealed class HelpPanel : UIBase_Tips
{
    private TabCtrl _TabCtrl = null!;
    private WindowsHelpInfo? _HelInfo;
    private PageInfo? _Page;
    private int _PageId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.HelpPanel.Prefab.HelpPanel_prefab;

    public override void OnCreate()
    {
        _TabCtrl = Controls.Get("TabList").GetOrAddComponent<TabCtrl>();
        _TabCtrl.InitTab("Button_Tab");
        _TabCtrl.ItemClickEvent += OnTabClick;
        Controls.OnClick("Button_Next", () => ShowPage(_PageId + 1));
        Controls.OnClick("Button_Last", () => ShowPage(_PageId - 1));
        TurnBySwipe(Controls.Get("ContentBase"));
        TurnBySwipe(Controls.Get("Scroll View"));
    }

    public void Show(FunctionOpenType aType)
    {
        _HelInfo = SchemeMgr.singleton.GetWindowsHelpInfoMgr().GetWindowsHelpInfo(aType);
        var pages = _HelInfo?.PageInfoList ?? [];
        Controls.Get("TabList").SetActive(pages.Count > 1);
        Controls.Get("TitleTxt").SetActive(pages.Count < 2);
        if (_HelInfo != null)
        {
            Controls.Get<Label>("TitleTxt").Text = Text(_HelInfo.HelpNameId);
        }
        _TabCtrl.SetTabActive(pages.Count);
        for (var tab = 0; tab < Math.Min(pages.Count, _TabCtrl.GetTabCount()); tab++)
        {
            _TabCtrl.GetTabObj(tab)!.SetCaption(Text(pages[tab].PageNameId));
        }
        _TabCtrl.SetSelectedTab(0);
    }

    private bool OnTabClick(SceneObject tab, int id)
    {
        _Page = _HelInfo?.PageInfoList.ElementAtOrDefault(id);
        ShowPage(0);
        return true;
    }

    /// <summary>Beyond the first and the last step there is nothing to turn to.</summary>
    private void ShowPage(int step)
    {
        var steps = _Page?.HelpInfoList ?? [];
        if (steps.Count > 0 && (step < 0 || step >= steps.Count))
        {
            return;
        }
        _PageId = step;
        var isPicture = steps.Count > 0 && steps[step].Icon > 0;
        Controls.Get("Button_Last").SetActive(step > 0);
        Controls.Get("Button_Next").SetActive(step + 1 < steps.Count);
        Controls.Get<Label>("Text_Page").Text = steps.Count == 0 ? "" : $"{step + 1}/{steps.Count}";
        Controls.Get("GO_Content1").SetActive(isPicture);
        Controls.Get("GO_Content2").SetActive(steps.Count > 0 && !isPicture);
        if (isPicture)
        {
            Controls.Get<Image>("Image_Help").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Account/Sprite/Help/", $"{steps[step].Icon}.png");
            Controls.Get<Label>("Text_Comment1").Text = steps[step].TextList is [var caption, ..] ? Text(caption) : "";
        }
        else if (steps.Count > 0)
        {
            Controls.Get<Label>("Text_Content").Text = steps[step].TextList is [.., var last] ? Text(last) : "";
        }
    }

    /// <summary>Sideways turns the page; up and down scrolls a long text.</summary>
    private void TurnBySwipe(SceneObject area)
    {
        var trigger = area.GetOrAddComponent<EventTrigger>();
        trigger.Add(PointerRole.Drag, static _ => { });
        trigger.Add(PointerRole.EndDrag, pointer =>
        {
            var way = pointer.Position - pointer.PressPosition;
            if (Math.Abs(way.X) > Math.Abs(way.Y))
            {
                ShowPage(way.X < 0 ? _PageId + 1 : _PageId - 1);
            }
        });
    }
}
