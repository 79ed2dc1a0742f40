namespace Vantor.Tools;

/// <summary>Checks for developers.</summary>
public static class DebugException
{
    /// <summary>Throws an exception with this message if the condition is true.</summary>
    public static void ThrowException(bool Condition, string Msg)
    {
        if (Condition)
        {
            throw new InvalidOperationException(Msg);
        }
    }
}
