using Vantor.Sys.Quest;
using Vantor.Tools;

namespace Vantor.UI.Account;

/// <summary>The ways out of the settings: to other panels, and to the maker's pages. Only what is there has a button.</summary>
public sealed partial class AccountSettingPanel
{
    private void InitWays()
    {
        const int mediaPageQuest = 75;
        const int forumQuest = 76;
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        var links = platform.GetAppConfig()?.LinkUrl ?? new();
        AddWay("Button_Lan", true, static () => UIMgr.instance.OpenPanel<ChangeLanguePanel>());
        AddWay("Button_Account", platform is not Win_Interface, static () => UIMgr.instance.OpenPanel<BindThirdAcountPanel>());
        AddWay("Button_Setting882", true, static () => UIMgr.instance.OpenPanel<SettingPanel>());
        AddWay("Button_Agreement", platform is not Win_Interface, platform.ShowAgreementsListUI);
        AddWay("Button_Service888", platform.HasHelpDesk, platform.ShowParley);
        AddWay("Button_Forum", platform.HasHelpDesk, () =>
        {
            QuestSys.GetInstance().RequestCompleteQuestByType(forumQuest);
            platform.ShowForum();
        });
        AddWay("Button_Help", links.gameGuideUrl != "", () => UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(links.gameGuideUrl.Replace("#gameid#", VersionManager.UserGameId)));
        AddWay("Button_FacebookPage", links.mediaUrl != "", () =>
        {
            QuestSys.GetInstance().RequestCompleteQuestByType(mediaPageQuest);
            App.OpenLink(links.mediaUrl);
        });
    }

    private void AddWay(string button, bool isThere, Action go)
    {
        Controls.Get(button).SetActive(isThere);
        Controls.OnClick(button, go);
    }
}
