namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class VantorSDK_Interface
{
    /// <summary>The game's page for news; empty without one.</summary>
    public string GetLinkURL() => _Vantor_AppConfigInfo?.LinkUrl.mediaUrl ?? "";
}
