namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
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
