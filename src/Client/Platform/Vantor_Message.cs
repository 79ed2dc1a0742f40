namespace Vantor.Sys;

public sealed class Vantor_Message
{
    public Vantor_content content = new();
}
