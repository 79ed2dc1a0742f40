using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Signs the player in, without asking if possible.</summary>
public sealed class Loading_GetUserId : ILoadingStatus
{
    public IEnumerator DoLoad()
    {
        Log.Info("Loading_GetUserId AutoLogin");
        PlayerSys.GetInstance().SetUserId(0, "");
        Log.Info("Loading_GetUserId AutoLogin"); // once more: the account is forgotten, and the platform is asked
        PlateformInterface.GetInstance().AutoLogin();
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() =>
        PlayerSys.OwnId != 0 ? LoadingStatus2.Loading_Over : LoadingStatus2.Loading_Working;

    public LoadingStatus GetStatus() => LoadingStatus.GetUserId;

    public bool AsksServer => true;
}
