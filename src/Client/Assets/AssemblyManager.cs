using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// Takes the place of a loader for code in bundles. Such code is ignored on purpose: whatever a server sends, only the game's own code runs.
/// </summary>
public sealed partial class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    public IEnumerator LoadAssembly()
    {
        yield break;
    }
}
