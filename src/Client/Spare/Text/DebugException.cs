namespace Vantor.Tools;

public static class DebugException
{
    public static void ThrowException(bool Condition, string Msg)
    {
        if (Condition)
        {
            throw new InvalidOperationException(Msg);
        }
    }
}
