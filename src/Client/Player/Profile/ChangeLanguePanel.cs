namespace Vantor.UI.Account;

/// <summary>The languages of the game. When the server has taken note of another one, the game loads again in it.</summary>
public sealed class ChangeLanguePanel : UIBase_Input
{
    private TabCtrl LanListTab = null!;

    /// <summary>The question whether the player is sure lies above it.</summary>
    public override bool Waits => true;

    private static GameStringMgr Texts => GameStringMgr.GetInstance();

    /// <summary>The language touched last; -1 before the one in use is marked.</summary>
    private int CurLanId => LanListTab.GetTabId();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.ChangeLanguePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var list = Controls.Get("LanList");
        var languages = Texts.GlobalInfo.GlobalList;
        for (var i = 0; i < languages.Count; i++)
        {
            var row = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.Button_Select_prefab, list.Transform, false)!;
            row.Name = $"Button_Lan{i + 1}";
            row.SetCaption(Text(languages[i].NameId));
        }
        LanListTab = list.AddComponent<TabCtrl>();
        LanListTab.InitTab("Button_Lan");
        LanListTab.ItemClickEvent += OnLanguageClick;
        LanListTab.SetSelectedTab(languages.FindIndex(static language => language.PathName == Texts.CurLanguage));
    }

    /// <returns>True: it stays marked also when the player changes his mind, and a touch on the language in use then asks again.</returns>
    private bool OnLanguageClick(SceneObject row, int id)
    {
        const int sure = 92054;
        if (CurLanId != -1 && id != CurLanId)
        {
            var language = Texts.GlobalInfo.GlobalList[id].LanguageId;
            MessagePanelMgr.GetInstance().Ask(Text(sure), () => PlayerSys.GetInstance().RequestUpdateLanguage((uint)language));
        }
        return true;
    }
}
