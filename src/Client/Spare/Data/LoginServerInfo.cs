namespace Vantor.Data.Config;

/// <summary>The address of a login server.</summary>
public sealed class LoginServerInfo
{
    public string Ip = "";
    public int Port;
}
