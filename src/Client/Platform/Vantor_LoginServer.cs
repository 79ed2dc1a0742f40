namespace Vantor.Sys;

/// <summary>The app configuration's section with the address of the login server.</summary>
public sealed class Vantor_LoginServer
{
    public string host = "";
    public string port = "";
}
