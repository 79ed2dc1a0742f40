using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>Hears from <see cref="VantorSDKHelper"/> what has become of the game's requests. Codes are for the help desk.</summary>
public interface IVantorSDKHelp_Callback
{
    /// <summary>The app configuration has come, or there is none.</summary>
    /// <param name="Timestamp">Seconds since 1970: the time by which it counts.</param>
    void GetConfigCallback(long Timestamp);

    /// <summary>The player is signed in.</summary>
    void LoginCallback();

    void OnLoginFailed(string code);

    void OnSessionExpired();

    void OnBanned();

    /// <param name="Name">What the player is called there.</param>
    void UserBindVantorStatusCallback(bool Status, string? Name);

    void UserBindFBStatusCallback(bool Status, string? Name);

    /// <summary>Nobody could say to what the account is tied.</summary>
    void UserBindStatusUnknown(string code);

    /// <param name="Status">0 is well, 1 is somebody else's account, 2 is any other failure.</param>
    void BindVantorCallback(int Status);

    /// <param name="Status">0 is well, 1 is somebody else's account, 4 is any other failure.</param>
    void BindFBCallback(int Status);

    /// <param name="Status">1 is a failure, 3 is the account in use.</param>
    void SwitchVantorCallback(int Status);

    /// <param name="Status">3 is a failure, 5 is the account in use.</param>
    void SwitchFBCallback(int Status);

    /// <param name="Status">3 is a failure, 4 is a device without an account, 5 is the account in use.</param>
    void SwitchDeviceCallback(int Status);

    /// <summary>A login that the player has asked for.</summary>
    /// <param name="Status">0 is well, 1 is a failure.</param>
    void ReloginCallback(int Status, string code);

    /// <summary>What the player hasn't signed yet; null if there is nothing.</summary>
    void GetAgreementSigningFileCallback(VantorAgreementSigningFile? aFile);

    /// <summary>What he has signed; null if nobody could say.</summary>
    void GetSignedAgreementCallback(TerminationInfo? aTerminationInfo, string code);

    void SignAgreementCallback(bool Result);

    /// <summary>He wants to read one of the papers that he is asked to sign.</summary>
    void OnShowAgreement(string Url);

    /// <summary>The player can be asked what he thinks of the game.</summary>
    void StarndardAppRatingCallback();

    void AppRatingError(string ErrorId);

    /// <summary>What the player has answered hasn't reached the maker.</summary>
    void OnAnswerLost(string code);
}
