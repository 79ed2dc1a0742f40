namespace Vantor.Sys;

/// <summary>What the maker sets for all players of an app: maintenance, versions, notices. Members are named as in its file.</summary>
public sealed class Vantor_AppConfigInfo
{
    public Vantor_UpdateInfo Update = new();
    public Vantor_InformedConsent InformedConsent = new();
    public Vantor_Misc Misc = new();
    public Vantor_Message Messages = new();
    public Vantor_VersionUpdate VersionUpdate = new();
    public Vantor_ForcedUpdate ForcedUpdate = new();
    public Vantor_PathUpdata PathUpdata = new();
    public Vantor_LinkUrl LinkUrl = new();
    public Vantor_LoginTip LoginTip = new();
    public Vantor_Ad Ad = new();
    public Vantor_ReviewCheck ReviewCheck = new();
    public List<Vantor_LoginServer> LoginServer = [];

    /// <summary>"1" as long as adverts may be shown at all. Usually left out.</summary>
    public string is_open_for_ads = "1";
}
