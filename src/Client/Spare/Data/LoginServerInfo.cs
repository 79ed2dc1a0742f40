namespace Vantor.Data.Config;

public sealed class LoginServerInfo
{
    public string Ip = "";
    public int Port;
}
