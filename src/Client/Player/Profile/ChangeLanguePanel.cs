namespace Vantor.UI.Account;

/// <summary>The panel for choosing the game's language. The game reloads once the server has confirmed another language.</summary>
public sealed class ChangeLanguePanel : UIBase_Input
{
    private TabCtrl LanListTab = null!;

    /// <summary>True, so that this panel stays open behind the question whether to change the language.</summary>
    public override bool StaysOpen => true;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    /// <summary>Index of the selected language; -1 until <see cref="OnCreate"/> has selected the game's language.</summary>
    private int CurLanId => LanListTab.GetTabId();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.ChangeLanguePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var list = Controls.Get("LanList");
        var languages = Texts.GlobalInfo.GlobalList;
        for (var i = 0; i < languages.Count; i++)
        {
            var row = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.Button_Select_prefab, list.Transform)!;
            row.Name = $"Button_Lan{i + 1}";
            row.SetCaption(Text(languages[i].NameId));
        }
        LanListTab = list.AddComponent<TabCtrl>();
        LanListTab.InitTab("Button_Lan");
        LanListTab.ItemClickEvent += OnLanguageClick;
        LanListTab.SetSelectedTab(languages.FindIndex(static language => language.PathName == Texts.CurLanguage));
    }

    /// <summary>Asks the player to confirm the clicked language. Returns true, which selects the row at once, even if the player then cancels.</summary>
    private bool OnLanguageClick(SceneObject row, int index)
    {
        const int changeLanguageQuestionText = 92054;
        if (CurLanId != -1 && index != CurLanId)
        {
            var language = Texts.GlobalInfo.GlobalList[index].LanguageId;
            MessagePanelMgr.GetInstance().Ask(Text(changeLanguageQuestionText), () => PlayerSys.GetInstance().RequestUpdateLanguage((uint)language));
        }
        return true;
    }
}
