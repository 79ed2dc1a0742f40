using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>Receives the results of the game's requests to <see cref="VantorSDKHelper"/>. Error codes are for the help desk.</summary>
public partial interface IVantorSDKHelp_Callback
{
    /// <summary>Called when the app configuration has been loaded, and also when there is none.</summary>
    /// <param name="Timestamp">The time to compare the configuration's dates with, in seconds since 1970.</param>
    void GetConfigCallback(long Timestamp);

    /// <summary>Called when <see cref="VantorSDKHelper.QuickLogin"/> has signed the player in.</summary>
    void LoginCallback();

    void OnLoginFailed(string code);

    void OnSessionExpired();

    void OnBanned();

    /// <param name="Status">Whether an account of the publisher is linked, so that the player can sign in with it.</param>
    /// <param name="Name">The player's name in the linked account; null if none is linked.</param>
    void UserBindVantorStatusCallback(bool Status, string? Name);

    /// <param name="Status">Whether a Facebook account is linked, so that the player can sign in with it.</param>
    /// <param name="Name">The player's name in the linked account; null if none is linked.</param>
    void UserBindFBStatusCallback(bool Status, string? Name);

    /// <summary>Called when the account's linked logins couldn't be loaded.</summary>
    void UserBindStatusUnknown(string code);

    /// <param name="Status">0 for success, 1 if the account belongs to another player, 2 for any other failure.</param>
    void BindVantorCallback(int Status);

    /// <summary>
    /// Called when the player can't switch to an account of the publisher. If they can, <see cref="ReloginCallback"/> reports the login that follows.
    /// </summary>
    /// <param name="Status">1 for a failure, 3 if the player already uses this account.</param>
    void SwitchVantorCallback(int Status);

    /// <summary>
    /// Called when the player can't switch to the device's guest account. If they can, <see cref="ReloginCallback"/> reports the login that follows.
    /// </summary>
    /// <param name="Status">3 for a failure, 4 if the device has no account, 5 if the player already uses this account.</param>
    void SwitchDeviceCallback(int Status);

    /// <summary>Called instead of <see cref="LoginCallback"/> after a login that the player has started, for example by switching accounts.</summary>
    /// <param name="Status">0 for success, 1 for a failure.</param>
    void ReloginCallback(int Status, string code);

    /// <summary>Called with the agreements that the player hasn't signed yet; null if there are none or the request has failed.</summary>
    void GetAgreementSigningFileCallback(VantorAgreementSigningFile? aFile);

    /// <summary>Called with the agreements that the player has signed and can terminate; null if they couldn't be loaded.</summary>
    void GetSignedAgreementCallback(TerminationInfo? aTerminationInfo, string code);

    void SignAgreementCallback(bool Result);

    /// <summary>Called when the player opens an agreement to read it.</summary>
    void OnShowAgreement(string Url);

    /// <summary>Called when the player can be asked for a rating of the game.</summary>
    void StarndardAppRatingCallback();

    void AppRatingError(string ErrorId);

    /// <summary>Called when the player's consent, or its withdrawal, couldn't be sent to the publisher.</summary>
    void OnAgreementAnswerNotSent(string code);
}
