using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Signs the player in, automatically if possible.</summary>
public sealed class Loading_GetUserId : ILoadingStatus
{
    public IEnumerator DoLoad()
    {
        Log.Info("Loading_GetUserId AutoLogin");
        PlayerSys.GetInstance().SetUserId(0, ""); // 0 until the player is signed in
        Log.Info("Loading_GetUserId AutoLogin");
        PlateformInterface.GetInstance().AutoLogin();
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() =>
        PlayerSys.OwnId != 0 ? LoadingStatus2.Loading_Over : LoadingStatus2.Loading_Working;

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.GetUserId;

    /// <summary>Whether this step waits for a server. If that takes long, the player is told so.</summary>
    public bool AsksServer => true;
}
