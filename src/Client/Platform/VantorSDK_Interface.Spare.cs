namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet. FB stands for Facebook.</content>
public sealed partial class VantorSDK_Interface
{
    /// <summary>Returns the address of the game's news page; empty if there is none.</summary>
    public string GetLinkURL() => _Vantor_AppConfigInfo?.LinkUrl.mediaUrl ?? "";

    void IVantorSDKHelp_Callback.BindFBCallback(int Status) => Post(SysMessageTypes.SMT_PLATE_BindFB_Callback, Status);

    void IVantorSDKHelp_Callback.SwitchFBCallback(int Status) => Post(SysMessageTypes.SMT_PLATE_SwitchFB_Callback, Status);
}
