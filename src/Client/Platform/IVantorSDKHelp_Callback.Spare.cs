namespace Vantor.Sys;

/// <content>The results of sign-ins with Facebook accounts. These members are ready for use, but nothing calls them yet.</content>
public partial interface IVantorSDKHelp_Callback
{
    /// <summary>Called when the player has tried to link a Facebook account.</summary>
    /// <param name="Status">0 for success, 1 if the account belongs to another player, 4 for any other failure.</param>
    void BindFBCallback(int Status);

    /// <summary>Called when the player can't switch to a Facebook account.</summary>
    /// <param name="Status">3 for a failure, 5 if the player already uses this account.</param>
    void SwitchFBCallback(int Status);
}
