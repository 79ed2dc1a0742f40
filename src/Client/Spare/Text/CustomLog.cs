namespace Vantor.Tools;

/// <summary>Writes numbered log lines whose fields a program can separate, such as "QW^1^Shop^MallPanel^Msg^No gems".</summary>
public static class CustomLog
{
    private const char SpliteStr = '^';
    private const string FormateStr = "QW^{0}^{1}^{2}^Msg^{3}";

    private static int MsgIndex;

    public static void Log(string Type, string Source, string Msg) =>
        Engine.Log.Info(string.Format(FormateStr, ++MsgIndex, ReplaceStr(Type), ReplaceStr(Source), ReplaceStr(Msg)));

    public static void Log(int Type, int Source, string Msg) => Log(Type.ToString(), Source.ToString(), Msg);

    /// <summary>Replaces the separator, so that it can't occur in a field.</summary>
    public static string ReplaceStr(string text) => text.Replace(SpliteStr, '`');
}
