namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class GestureCamera
{
    /// <summary>Has no effect yet, except for a line in the log.</summary>
    public void UnLockLookAtTarget()
    {
        if (showLog)
        {
            Log.Warning("UnLockLookAtTarget");
        }
    }
}
