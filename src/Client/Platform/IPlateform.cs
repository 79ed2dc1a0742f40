using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// What the game asks of the platform that it runs on: accounts, the app configuration, the login server, and the maker's
/// other services. A platform leaves out those that it lacks: asking for them does nothing.
/// </summary>
public partial interface IPlateform
{
    /// <summary>Starts the account service. <c>SMT_LOADING_APPConfig</c> tells when the app configuration is there.</summary>
    void InitVantorSDK();

    void Uninitialize()
    {
    }

    /// <summary>Signs in, without asking if that is possible. The account goes to <see cref="PlayerSys"/>.</summary>
    void AutoLogin();

    /// <summary>Seconds since 1970, as they came with the app configuration.</summary>
    long GetServerTime();

    Vantor_AppConfigInfo? GetAppConfig();

    /// <summary>The maintenance that is going on, or null.</summary>
    MaintainInfo? GetMaintainInfo();

    /// <summary>Fetches the app configuration again, which is told as at the start.</summary>
    void ReloadAppConfig();

    /// <summary>Chooses the login server for the next connection.</summary>
    void ResetLonginIp();

    /// <summary>Who plays now, for statistics; "0" for nobody.</summary>
    void SetUserId(string UserId)
    {
    }

    /// <summary>Goes with the next event that tells how players have come to the game.</summary>
    void Attribution_Add_Event(string ParamName, string Value)
    {
    }

    void Attribution_TrackEvent(string EventName)
    {
    }

    /// <summary>Goes with the next event that tells how the game is played.</summary>
    void Analytics_Add_Event(string ParamName, string Value)
    {
    }

    void Analytics_LogEvent(string EventName)
    {
    }

    /// <summary>Signs in again with this device's guest account. <c>SMT_PLATE_Relogin_Callback</c> tells how it went: 0 is well.</summary>
    void CheckCandidateByGuest();

    void CheckCandidateByVantorAccount()
    {
    }

    void CheckCandidateByFacebookAccount()
    {
    }

    /// <summary>How the player signed in last.</summary>
    VantorLoginType GetLastLoginType() => VantorLoginType.Guest;

    /// <summary>
    /// Asks to which accounts the player's own is tied. <c>SMT_PLATE_BindStatus_Vantor</c> tells it: 1 if it is, 0 if not, and less if nobody
    /// could be asked, with the code for the help desk.
    /// </summary>
    void RequestBindStatus()
    {
    }

    /// <summary>As it was told last; so is the next.</summary>
    GuestBindState GetGuestBindState() => GuestBindState.BIND_CURRENT_DEVICE;

    VantorLoginType GetLoginType() => VantorLoginType.VantorAccount;

    void BindByVantorAccount()
    {
    }

    void BindFacebook()
    {
    }

    void SwitchLoginByVantorAccount()
    {
    }

    void SwitchLoginByFacebookAccount()
    {
    }

    void SwitchLoginByGuest()
    {
    }

    bool HasHelpDesk => false;

    void ShowParley()
    {
    }

    void ShowForum()
    {
    }

    /// <summary>Opens a page in the game, with what it has to know of the player in place of the marks in its address.</summary>
    void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag) =>
        UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(url.Replace(sssotoken_flag, "").Replace(GameIdFlag, VersionManager.UserGameId));

    void ShowSigningAgreementsUI()
    {
    }

    void ShowAgreementsListUI()
    {
    }

    void ReqeusetVantorAgreementSigningFile()
    {
    }

    /// <summary>The player agrees. <c>SMT_PLATE_SignAgreementCallback</c> tells whether that has arrived: 0 is well.</summary>
    void SignAgreement(VantorAgreementSigningFile agreementSigningFile)
    {
    }

    void RequestAgreementSigned()
    {
    }

    void TerminateAgreements()
    {
    }

    void AppRating()
    {
    }

    void AppRating_Like()
    {
    }

    /// <summary>Begins to take events.</summary>
    void InitADInterface()
    {
    }

    /// <summary>
    /// Sells something for money. The platform asks the player itself and tells the game server what was paid for, which
    /// delivers it: now, or at the next login.
    /// </summary>
    /// <param name="product">The code of the product in the store.</param>
    /// <param name="over">Called when it has been bought.</param>
    void Purchase(int product, string name, Action over) => PracticeStore.Purchase(product, name, over);

    /// <summary>Adverts can be watched for a reward.</summary>
    bool RewardAdOpened() => true;

    /// <summary>So they can, and the maker hasn't stopped them for a while.</summary>
    bool GetIsOpenAds() => true;
}
