namespace Vantor.Sys;

/// <summary>The app configuration, which the publisher sets for all players. Its members have the names of the JSON file.</summary>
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

    /// <summary>"1" while adverts are allowed at all. Usually missing in the file.</summary>
    public string is_open_for_ads = "1";
}
