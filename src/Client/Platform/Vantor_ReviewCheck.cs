namespace Vantor.Sys;

/// <summary>Who has the version that a store is looking at plays on a server of its own.</summary>
public sealed class Vantor_ReviewCheck
{
    /// <summary>"1" while that is so.</summary>
    public string isOpen = "";

    public string version = "";
    public string server = "";
    public string port = "";
}
