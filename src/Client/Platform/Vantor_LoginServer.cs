namespace Vantor.Sys;

/// <summary>The address of a login server in the app configuration.</summary>
public sealed class Vantor_LoginServer
{
    public string host = "";
    public string port = "";
}
