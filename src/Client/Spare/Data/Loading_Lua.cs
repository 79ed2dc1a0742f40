using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>
/// A loading step that compares the versions of local scripts with those on a server. Both lists have lines of "name,version". The step isn't used, since
/// the game has no scripts.
/// </summary>
public sealed class Loading_Lua(string localVersions, string serverVersions) : ILoadingStatus
{
    /// <summary>How far this step is.</summary>
    private LoadingStatus2 loadPhase;

    /// <summary>The scripts that have to be updated: their new versions by name. Empty until the step has run.</summary>
    public IReadOnlyDictionary<string, string> changedList { get; private set; } = new Dictionary<string, string>();

    /// <summary>Returns the scripts of the new list that are missing in the old one or have another version there.</summary>
    public static Dictionary<string, string> CompareVersion(string _oldStrs, string _newStrs) =>
        ParseVersions(_newStrs).Except(ParseVersions(_oldStrs)).ToDictionary();

    public IEnumerator DoLoad()
    {
        changedList = CompareVersion(localVersions, serverVersions);
        loadPhase = LoadingStatus2.Loading_Over;
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => loadPhase;

    public void StopLoad() => loadPhase = LoadingStatus2.Loading_Error;

    /// <summary>Returns the name of the step's state. The argument isn't used.</summary>
    public string GetStatusMessage(LoadingStatus2 status) => loadPhase.ToString();

    public LoadingStatus GetStatus() => LoadingStatus.Lua; // which step this is, not how far it is

    private static Dictionary<string, string> ParseVersions(string _allLines) => Utility.StrToDic(_allLines, '\n') ?? [];
}
