using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// A platform, which provides the services around the game, such as accounts and the app configuration. Members that a platform doesn't support do
/// nothing.
/// </summary>
public partial interface IPlateform
{
    /// <summary>Starts the account service and loads the app configuration. The result is posted as <c>SMT_LOADING_APPConfig</c>.</summary>
    void InitVantorSDK();

    void Uninitialize()
    {
    }

    /// <summary>Signs the player in, without a question if possible. The account is then set in <see cref="PlayerSys"/>.</summary>
    void AutoLogin();

    /// <summary>
    /// Returns the time at which the app configuration was loaded, in seconds since 1970. The dates in the configuration are compared with this time.
    /// </summary>
    long GetServerTime();

    /// <summary>Returns the app configuration, which the publisher sets for all players; null if there is none.</summary>
    Vantor_AppConfigInfo? GetAppConfig();

    /// <summary>Returns the maintenance in progress, or null.</summary>
    MaintainInfo? GetMaintainInfo();

    /// <summary>Loads the app configuration again. The result is posted as <c>SMT_LOADING_APPConfig</c>, as at the start.</summary>
    void ReloadAppConfig();

    /// <summary>Chooses the login server for the next connection.</summary>
    void ResetLonginIp();

    /// <summary>Tells the platform who has signed in. The id "0" stands for nobody and is ignored.</summary>
    void SetUserId(string UserId)
    {
    }

    /// <summary>Adds a parameter to the next attribution event. These events tell what has brought players to the game.</summary>
    void Attribution_Add_Event(string ParamName, string Value)
    {
    }

    /// <summary>Sends an attribution event with the parameters that were added before.</summary>
    void Attribution_TrackEvent(string EventName)
    {
    }

    /// <summary>Adds a parameter to the next analytics event. These events tell how the game is played.</summary>
    void Analytics_Add_Event(string ParamName, string Value)
    {
    }

    /// <summary>Sends an analytics event with the parameters that were added before.</summary>
    void Analytics_LogEvent(string EventName)
    {
    }

    /// <summary>
    /// Signs the player in again with the account of this device. The result is posted as <c>SMT_PLATE_Relogin_Callback</c>, 0 for success.
    /// </summary>
    void CheckCandidateByGuest();

    /// <summary>Signs the player in again with an account of the publisher. The result is posted as for <see cref="CheckCandidateByGuest"/>.</summary>
    void CheckCandidateByVantorAccount()
    {
    }

    /// <summary>Not supported on any platform.</summary>
    void CheckCandidateByFacebookAccount()
    {
    }

    /// <summary>Returns how the player last signed in on this device. Works without a request, unlike <see cref="GetLoginType"/>.</summary>
    VantorLoginType GetLastLoginType() => VantorLoginType.Guest;

    /// <summary>
    /// Asks whether the player's account is linked to an account of the publisher, and to a Facebook account. The answers are posted as
    /// <c>SMT_PLATE_BindStatus_Vantor</c> and <c>SMT_PLATE_BindStatus_FB</c>.
    /// </summary>
    void RequestBindStatus()
    {
    }

    /// <summary>Returns whether the account is linked to this device, as last loaded by <see cref="RequestBindStatus"/>.</summary>
    GuestBindState GetGuestBindState() => GuestBindState.BIND_CURRENT_DEVICE;

    /// <summary>
    /// Returns how the player is signed in, according to the last answer to <see cref="RequestBindStatus"/>. Meaningless on platforms without accounts.
    /// </summary>
    VantorLoginType GetLoginType() => VantorLoginType.VantorAccount;

    /// <summary>Links the player to an account of the publisher. The result is posted as <c>SMT_PLATE_BindVantor_Callback</c>, 0 for success.</summary>
    void BindByVantorAccount()
    {
    }

    /// <summary>Not supported on any platform.</summary>
    void BindFacebook()
    {
    }

    /// <summary>Asks the player for an account of the publisher, and switches to it.</summary>
    void SwitchLoginByVantorAccount()
    {
    }

    /// <summary>Not supported on any platform.</summary>
    void SwitchLoginByFacebookAccount()
    {
    }

    /// <summary>Lets a signed-in player switch to the account of this device.</summary>
    void SwitchLoginByGuest()
    {
    }

    bool HasHelpDesk => false;

    /// <summary>Opens the publisher's help desk.</summary>
    void ShowParley()
    {
    }

    void ShowForum()
    {
    }

    /// <summary>Opens a web page in the game. The placeholders in its address are replaced by the player's login token and the game's id.</summary>
    /// <param name="sssotoken_flag">The placeholder for the token. Platforms without tokens use this default method, which removes it.</param>
    /// <param name="GameIdFlag">The placeholder for the game's id.</param>
    void RequestSSOTokenForWeb(string url, string sssotoken_flag, string GameIdFlag) =>
        UIMgr.instance.OpenPanel<CustomWebPanel>().OpenUrl(url.Replace(sssotoken_flag, "").Replace(GameIdFlag, VersionManager.UserGameId));

    /// <summary>Asks the player to sign agreements, if there are unsigned ones.</summary>
    void ShowSigningAgreementsUI()
    {
    }

    /// <summary>Shows the publisher's agreements for reading, signed or not.</summary>
    void ShowAgreementsListUI()
    {
    }

    /// <summary>Loads the agreements that the player hasn't signed yet. They are posted as <c>SMT_PLATE_GetAgreement</c>.</summary>
    void ReqeusetVantorAgreementSigningFile()
    {
    }

    /// <summary>Signs the agreements for the player. The result is posted as <c>SMT_PLATE_SignAgreementCallback</c>, 0 for success.</summary>
    void SignAgreement(VantorAgreementSigningFile agreementSigningFile)
    {
    }

    /// <summary>Loads the agreements that the player has signed. They are posted as <c>SMT_PLATE_GetAgreement</c>.</summary>
    void RequestAgreementSigned()
    {
    }

    /// <summary>Withdraws the player's consent to the agreements.</summary>
    void TerminateAgreements()
    {
    }

    /// <summary>Asks the player to rate the game, if the app configuration allows it.</summary>
    void AppRating()
    {
    }

    /// <summary>Opens the app store, for a player who likes the game and wants to rate it.</summary>
    void AppRating_Like()
    {
    }

    /// <summary>Starts the services that receive attribution and analytics events. Despite the name, it has nothing to do with adverts.</summary>
    void InitADInterface()
    {
    }

    /// <summary>Buys a product from the store after the player has confirmed. The game server delivers the product at once or at the next login.</summary>
    /// <param name="product">The code of the product in the store.</param>
    /// <param name="onBought">Called when the product has been bought.</param>
    void Purchase(int product, string name, Action onBought) => LocalStore.Purchase(product, name, onBought);

    /// <summary>
    /// Whether the game has rewards for watching adverts. Stays true while the publisher has suspended these rewards. Without an advert network, players
    /// get the rewards at once.
    /// </summary>
    bool RewardAdOpened() => true;

    /// <summary>Whether players can get rewards for watching adverts now.</summary>
    bool GetIsOpenAds() => true;
}
