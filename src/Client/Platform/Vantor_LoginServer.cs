namespace Vantor.Sys;

public sealed class Vantor_LoginServer
{
    public string host = "";
    public string port = "";
}
