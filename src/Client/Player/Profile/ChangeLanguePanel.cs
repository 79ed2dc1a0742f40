namespace Vantor.UI.Account;

/// <summary>The languages of the game. When the server has taken note of another one, the game loads again in it.</summary>
public sealed class ChangeLanguePanel : UIBase_Input
{
    private static GameStringMgr Texts => GameStringMgr.GetInstance();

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
        var tabs = list.AddComponent<TabCtrl>();
        tabs.InitTab("Button_Lan");
        tabs.SetSelectedTab(languages.FindIndex(static language => language.PathName == Texts.CurLanguage));
        tabs.ItemClickEvent += (_, language) => language == tabs.GetTabId() || Ask(languages[language].LanguageId);
    }

    /// <returns>False: the language in use stays marked until the game loads again.</returns>
    private static bool Ask(int language)
    {
        const int sure = 92054;
        MessagePanelMgr.GetInstance().Ask(Text(sure), () => PlayerSys.GetInstance().RequestUpdateLanguage((uint)language));
        return false;
    }
}
