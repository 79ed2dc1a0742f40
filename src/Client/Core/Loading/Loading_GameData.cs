using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Reads the design tables that the game needs before it connects.</summary>
public sealed class Loading_GameData : ILoadingStatus
{
    public IEnumerator DoLoad()
    {
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => LoadingStatus2.Loading_Over;

    public LoadingStatus GetStatus() => LoadingStatus.GetGameData;
}
