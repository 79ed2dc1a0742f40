namespace Vantor.Sys;

/// <summary>The login server for the version of the game that an app store is reviewing.</summary>
public sealed class Vantor_ReviewCheck
{
    /// <summary>"1" while an app store is reviewing a version.</summary>
    public string isOpen = "";

    /// <summary>The version of the game that the app store is reviewing.</summary>
    public string version = "";
    public string server = "";
    public string port = "";
}
