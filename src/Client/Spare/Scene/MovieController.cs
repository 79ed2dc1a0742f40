using System.Collections;

namespace Vantor.Controller.Movie;

/// <summary>Saves downloaded films, but can't show them yet.</summary>
public sealed class MovieController : Sys_Singleton<MovieController>
{
    /// <summary>Shows nothing yet, and ends after two frames.</summary>
    public IEnumerator PlayMovice(AssetInfo MovieAsset)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        Log.Info("Play Movice is finish !!!");
    }

    public void SaveDownLoadedFile(string path, byte[] mdata) => File.WriteAllBytes(path, mdata);
}
