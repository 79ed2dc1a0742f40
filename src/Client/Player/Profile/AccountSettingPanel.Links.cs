using Vantor.SDK;
using Vantor.Sys.Quest;
using Vantor.Tools;

namespace Vantor.UI.Account;

/// <content>The part of the panel with the buttons to other panels and to web pages. Buttons without a target are hidden.</content>
public sealed partial class AccountSettingPanel
{
    private void SetUpSettingsTab()
    {
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        var hasAccounts = platform is not Win_Interface; // with Win_Interface, players only enter a user id
        var links = platform.GetAppConfig()?.LinkUrl ?? new();
        SetUpButton("Button_Lan", isVisible: true, static () => UIMgr.instance.OpenPanel<ChangeLanguePanel>());
        SetUpButton("Button_Account", hasAccounts, static () => UIMgr.instance.OpenPanel<BindThirdAcountPanel>());
        SetUpButton("Button_Setting882", isVisible: true, static () => UIMgr.instance.OpenPanel<SettingPanel>());
        SetUpButton("Button_Agreement", hasAccounts, platform.ShowAgreementsListUI);
        // Loads agreements, which the main screen then shows.
        SetUpButton("Button_Consent", hasAccounts, () =>
        {
            if (Consent.IsGiven)
            {
                platform.RequestAgreementSigned(); // loads the signed agreements, from which the player can withdraw
                return;
            }
            platform.ReqeusetVantorAgreementSigningFile(); // loads the unsigned agreements
        });
        this.Hear(SysMessageTypes.SMT_PLATE_GetAgreement, (kind, agreement) =>
        {
            var isAboutUnsigned = kind == 0;
            var hasNothingToSign = isAboutUnsigned && agreement == null; // signed on another device, or the request has failed
            if (hasNothingToSign)
            {
                platform.RequestAgreementSigned(); // shows the signed agreements instead, or tells the player about the error
            }
        });
        SetUpButton("Button_Service888", platform.HasHelpDesk, platform.ShowParley); // opens the help desk
        // A quest can ask for a click on this button, even if the publisher has no forum.
        var hasForumQuest = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfoByType((int)Goal.FollowForumLink) != null;
        SetUpButton("Button_Forum", platform.HasHelpDesk || hasForumQuest, () =>
        {
            QuestSys.GetInstance().RequestCompleteQuestByType(Goal.FollowForumLink);
            platform.ShowForum();
        });
        SetUpButton("Button_Help", links.gameGuideUrl != "", () =>
            UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(links.gameGuideUrl.Replace("#gameid#", VersionManager.UserGameId)));
        if (links.mediaUrl == "")
        {
            Log.Info("Config.LinkUrl.mediaUrl is null");
        }
        SetUpButton("Button_FacebookPage", links.mediaUrl != "", () =>
        {
            QuestSys.GetInstance().RequestCompleteQuestByType(Goal.FollowLink);
            App.OpenLink(links.mediaUrl);
        });
        InitAdverts();
    }

    /// <summary>Sets up the buttons for testing adverts, which only developers see.</summary>
    private void InitAdverts()
    {
        var adverts = AdsManager.GetInstance().GetVantor_MobileAds();
        Controls.Get("GO_Ad").SetActive(VersionManager.IsDebug);
        Controls.OnClick("Button_InitAd1", () => adverts.InitRewardedAd(AD_ID_Manger.Rewarded_arena));
        Controls.OnClick("Button_ShowAd1", ShowAdvert);
        Controls.OnClick("Button_InitAd2", () => adverts.InitRewardedAd(AD_ID_Manger.Rewarded_point));
        Controls.OnClick("Button_ShowAd2", () =>
        {
            Vantor_MobileAds.RequestBanner();
            ShowAdvert();
        });

        void ShowAdvert()
        {
            if (!adverts.ShowRewardedAd())
            {
                Toast("正在加载,请稍候再试..."); // "Still loading, please try again later"
            }
        }
    }

    private void SetUpButton(string button, bool isVisible, Action open)
    {
        Controls.Get(button).SetActive(isVisible);
        Controls.OnClick(button, open);
    }
}
