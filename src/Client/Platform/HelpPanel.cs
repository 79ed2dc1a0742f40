namespace Vantor.UI.Account;

/// <summary>Explains a feature of the game on a sheet: pictures and words one below another. Several sheets have tabs.</summary>
public sealed class HelpPanel : UIBase_Tips
{
    private const float _least = 96;
    private const float _most = 400;

    private readonly List<SceneObject> _steps = [];
    private TabCtrl _TabCtrl = null!;
    private WindowsHelpInfo? _HelInfo;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.HelpPanel.Prefab.HelpPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        _steps.Add(Controls.Get("GO_Step"));
        _TabCtrl = Controls.Get("TabList").GetOrAddComponent<TabCtrl>();
        _TabCtrl.InitTab("Button_Tab");
        _TabCtrl.ItemClickEvent += (_, sheet) =>
        {
            Show(_HelInfo?.PageInfoList.ElementAtOrDefault(sheet)?.HelpInfoList ?? []);
            return true;
        };
    }

    public void Show(FunctionOpenType aType)
    {
        _HelInfo = SchemeMgr.singleton.GetWindowsHelpInfoMgr().GetWindowsHelpInfo(aType);
        var sheets = _HelInfo?.PageInfoList ?? [];
        Controls.Get<Label>("TitleTxt").Text = _HelInfo == null ? "" : Text(_HelInfo.HelpNameId);
        Controls.Get("TabList").SetActive(sheets.Count > 1);
        _TabCtrl.SetTabActive(sheets.Count);
        for (var tab = 0; tab < Math.Min(sheets.Count, _TabCtrl.GetTabCount()); tab++)
        {
            _TabCtrl.GetTabObj(tab)!.SetCaption(Text(sheets[tab].PageNameId));
        }
        _TabCtrl.SetSelectedTab(0);
    }

    private void Show(IReadOnlyList<HelpInfo> steps)
    {
        while (_steps.Count < steps.Count)
        {
            _steps.Add(SceneObject.Instantiate(_steps[0], _steps[0].Transform.Parent));
        }
        foreach (var (index, row) in _steps.Index())
        {
            row.SetActive(index < steps.Count);
            if (index < steps.Count)
            {
                Show(row.Controls(), steps[index]);
            }
        }
        Controls.FitSheet("Scroll View", _least, _most);
    }

    private static void Show(ControlIndex row, HelpInfo step)
    {
        row.Get("Image_Help").SetActive(step.Icon > 0);
        if (step.Icon > 0)
        {
            row.Get<Image>("Image_Help").Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Account/Sprite/Help/", $"{step.Icon}.png");
        }
        row.Get<Label>("Text_Content").Text = step.TextList is [.., var last] ? Text(last) : "";
    }
}
