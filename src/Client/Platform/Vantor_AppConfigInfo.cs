namespace Vantor.Sys;

/// <summary>The app configuration, which the publisher sets for all players. The members are named like the fields in the JSON file.</summary>
public sealed class Vantor_AppConfigInfo
{
    /// <summary>The announced maintenance, and where players get a new version.</summary>
    public Vantor_UpdateInfo Update = new();

    /// <summary>How players are asked to sign agreements.</summary>
    public Vantor_InformedConsent InformedConsent = new();

    /// <summary>How players are asked for a rating.</summary>
    public Vantor_Misc Misc = new();

    /// <summary>The texts of notices about maintenance, updates and news.</summary>
    public Vantor_Message Messages = new();

    /// <summary>Has no effect.</summary>
    public Vantor_VersionUpdate VersionUpdate = new();

    /// <summary>The oldest version that can be played.</summary>
    public Vantor_ForcedUpdate ForcedUpdate = new();

    /// <summary>The latest version. Players can skip this update.</summary>
    public Vantor_PathUpdata PathUpdata = new();

    /// <summary>The addresses of web pages.</summary>
    public Vantor_LinkUrl LinkUrl = new();

    /// <summary>The notice that players see when they start the game.</summary>
    public Vantor_LoginTip LoginTip = new();

    /// <summary>Whether adverts can be watched for a reward.</summary>
    public Vantor_Ad Ad = new();

    /// <summary>The login server for the version that an app store is reviewing.</summary>
    public Vantor_ReviewCheck ReviewCheck = new();

    /// <summary>The login servers, one of which the game chooses. If the list has several servers, the last server isn't used.</summary>
    public List<Vantor_LoginServer> LoginServer = [];

    /// <summary>"1" unless the publisher has suspended all adverts.</summary>
    public string is_open_for_ads = "1";
}
