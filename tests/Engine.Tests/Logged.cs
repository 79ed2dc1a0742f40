namespace Vantor.Engine.Tests;

/// <summary>Collects what the engine logs during an action. The console stays quiet.</summary>
internal static class Logged
{
    public static List<string> During(Action act)
    {
        var lines = new List<string>();
        void Hear(LogLevel level, string text) => lines.Add(text);
        Log.Enabled = false;
        Log.Written += Hear;
        act();
        Log.Written -= Hear;
        Log.Enabled = true;
        return lines;
    }
}
