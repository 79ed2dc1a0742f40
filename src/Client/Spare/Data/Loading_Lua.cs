using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>
/// Compares the versions of scripts here with those of a server: lines of "name,version". The game has no scripts and runs
/// none, so the way into it leaves this step out.
/// </summary>
public sealed class Loading_Lua(string here, string there) : ILoadingStatus
{
    private LoadingStatus2 loadPhase;

    public IReadOnlyDictionary<string, string> changedList { get; private set; } = new Dictionary<string, string>();

    /// <summary>The new list's scripts that are missing in the old one, or have another version there.</summary>
    public static Dictionary<string, string> CompareVersion(string _oldStrs, string _newStrs) =>
        ReadFile(_newStrs).Except(ReadFile(_oldStrs)).ToDictionary();

    public IEnumerator DoLoad()
    {
        changedList = CompareVersion(here, there);
        loadPhase = LoadingStatus2.Loading_Over;
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => loadPhase;

    public void StopLoad() => loadPhase = LoadingStatus2.Loading_Error;

    public string GetStatusMessage(LoadingStatus2 status) => loadPhase.ToString();

    public LoadingStatus GetStatus() => LoadingStatus.Lua;

    private static Dictionary<string, string> ReadFile(string _allLines) => Utility.StrToDic(_allLines, '\n') ?? [];
}
