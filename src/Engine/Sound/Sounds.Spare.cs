namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class Sounds
{
    /// <summary>
    /// Loads a sound bank on the main thread, in this frame or the next one. Then calls <paramref name="whenDone"/> with whether the
    /// bank is loaded. Can be called on any thread.
    /// </summary>
    public static void LoadBank(string name, Action<bool> whenDone) => MainThread.Post(() => whenDone(LoadBank(name)));
}
