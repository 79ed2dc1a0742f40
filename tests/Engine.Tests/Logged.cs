namespace Vantor.Engine.Tests;

/// <summary>Collects what the engine logs during an action. The console stays quiet.</summary>
internal static class Logged
{
    public static List<string> During(Action action)
    {
        var lines = new List<string>();
        void AddLine(LogLevel level, string text) => lines.Add(text);
        Log.Enabled = false;
        Log.Written += AddLine;
        try
        {
            action();
        }
        finally
        {
            Log.Written -= AddLine;
            Log.Enabled = true;
        }
        return lines;
    }
}
