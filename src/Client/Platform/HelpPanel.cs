namespace Vantor.UI.Account;

/// <summary>Explains a feature of the game step by step, with pictures or texts.</summary>
public sealed class HelpPanel : UIBase_Tips
{
    /// <summary>Minimum height of the part that shows a text. Steps with pictures have a fixed height.</summary>
    private const float _minHeight = 96;

    private TabCtrl _TabCtrl = null!;
    private ScrollView _Scroll_View = null!;

    /// <summary>The help for the feature; null if there is none.</summary>
    private WindowsHelpInfo? _HelInfo;

    /// <summary>The selected tab, with its steps.</summary>
    private PageInfo? _Page;

    /// <summary>Index of the shown step in the selected tab.</summary>
    private int _PageId;

    /// <summary>The finger's last movement during a drag.</summary>
    private Vector2 _lastDrag;

    /// <summary>Number of steps in the selected tab.</summary>
    private int StepCount => _Page?.HelpInfoList.Count ?? 0;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.HelpPanel.Prefab.HelpPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _Scroll_View = Controls.Get<ScrollView>("Scroll View");
        _TabCtrl = Controls.Get("TabList").AddComponent<TabCtrl>();
        _TabCtrl.InitTab("Button_Tab");
        _TabCtrl.ItemClickEvent += OnTabClick;
        Controls.OnClick("Button_Next", ShowNextStep);
        Controls.OnClick("Button_Last", ShowPreviousStep);

        var swipes = Controls.Get("ContentBase").AddComponent<DragPageCtrl>();
        swipes.OnBeginDragEvent += pointer => Scroll(PointerEventKind.BeginDrag, pointer);
        swipes.OnDragEvent += OnDrag;
        swipes.OnEndDragDragEvent += OnEndDrag;
        swipes.Owner.AddComponent<EventTrigger>().Add(PointerEventKind.Wheel, pointer => Scroll(PointerEventKind.Wheel, pointer));
    }

    public void Show(FunctionOpenType aType)
    {
        _HelInfo = SchemeMgr.singleton.GetWindowsHelpInfoMgr().GetWindowsHelpInfo(aType);
        if (_HelInfo != null)
        {
            Controls.Get<Label>("TitleTxt").Text = Text(_HelInfo.HelpNameId);
        }
        ShowTab(_HelInfo?.PageInfoList ?? []);
    }

    /// <summary>Shows a tab for each topic, and selects the first one.</summary>
    private void ShowTab(List<PageInfo> pages)
    {
        Controls.Get("TabList").SetActive(pages.Count > 1);
        Controls.Get("TitleTxt").SetActive(pages.Count <= 1);
        _TabCtrl.SetTabActive(pages.Count);
        for (var tab = 0; tab < Math.Min(pages.Count, _TabCtrl.GetTabCount()); tab++)
        {
            _TabCtrl.GetTabObj(tab)!.SetCaption(Text(pages[tab].PageNameId));
        }
        _TabCtrl.SetSelectedTab(0);
    }

    private bool OnTabClick(SceneObject tab, int index)
    {
        _Page = _HelInfo?.PageInfoList.ElementAtOrDefault(index);
        // Fit the panel to the longest step, so that the buttons below don't move from step to step.
        var height = _minHeight;
        for (var step = StepCount - 1; step > 0; step--)
        {
            ShowPage(step);
            height = Controls.FitScrollView("Scroll View", minHeight: height);
        }
        ShowPage(0);
        Controls.FitScrollView("Scroll View", minHeight: height);
        return true;
    }

    /// <summary>Shows a step of the selected tab: a picture with a comment, or a scrollable text.</summary>
    private void ShowPage(int index)
    {
        _PageId = index;
        var step = _Page?.HelpInfoList.ElementAtOrDefault(index);
        Controls.Get("Button_Last").SetActive(index > 0);
        Controls.Get("Button_Next").SetActive(index + 1 < StepCount);
        Controls.Get<Label>("Text_Page").Text = step == null ? "" : $"{index + 1}/{StepCount}";
        Controls.Get("GO_Content1").SetActive(step?.Icon > 0);
        Controls.Get("GO_Content2").SetActive(step?.Icon <= 0);
        if (step?.Icon > 0)
        {
            Controls.Get<Image>("Image_Help").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Account/Sprite/Help/", $"{step.Icon}.png");
            Controls.Get("Text_Comment1").SetActive(step.TextList.Count > 0);
            Controls.Get<Label>("Text_Comment1").Text = step.TextList is [var first, ..] ? Text(first) : "";
        }
        else if (step != null)
        {
            Controls.Get<Label>("Text_Content").Text = step.TextList is [.., var text] ? Text(text) : ""; // so far, each step has only one text
            _Scroll_View.NormalizedPosition = Vector2.One;
        }
    }

    private void ShowNextStep()
    {
        if (_PageId + 1 < StepCount)
        {
            ShowPage(_PageId + 1);
        }
    }

    private void ShowPreviousStep()
    {
        if (_PageId > 0)
        {
            ShowPage(_PageId - 1);
        }
    }

    private void OnDrag(PointerEvent pointer)
    {
        _lastDrag = pointer.Delta;
        Scroll(PointerEventKind.Drag, pointer);
    }

    private void OnEndDrag(PointerEvent pointer)
    {
        Scroll(PointerEventKind.EndDrag, pointer);
        var isVertical = Math.Abs(_lastDrag.X) <= Math.Abs(_lastDrag.Y);
        if (isVertical)
        {
            return;
        }
        if (_lastDrag.X < 0)
        {
            ShowNextStep();
        }
        else
        {
            ShowPreviousStep();
        }
    }

    /// <summary>Passes a gesture on to the scroll view, so that long texts can be scrolled.</summary>
    private void Scroll(PointerEventKind kind, PointerEvent pointer) => Pointers.Send(_Scroll_View.Owner, kind, pointer);
}
