namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class GestureCamera
{
    /// <summary>So far there is nothing to let go of.</summary>
    public void UnLockLookAtTarget()
    {
        if (showLog)
        {
            Log.Warning("UnLockLookAtTarget");
        }
    }
}
