namespace Vantor.Engine;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class Sounds
{
    /// <summary>Loads a bank before components are next updated, then calls <paramref name="whenDone"/> with false if the bank is missing or can't be read.</summary>
    public static void LoadBank(string name, Action<bool> whenDone) => MainThread.Post(() => whenDone(LoadBank(name)));
}
