namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class Loger
{
    public static void LogError(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Error(string.Format(format, arguments));
        }
    }
}
