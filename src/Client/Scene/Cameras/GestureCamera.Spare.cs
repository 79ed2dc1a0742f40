namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class GestureCamera
{
    /// <summary>Has no effect yet, because the camera is never locked.</summary>
    public void UnLockLookAtTarget()
    {
        if (showLog)
        {
            Log.Warning("UnLockLookAtTarget");
        }
    }
}
