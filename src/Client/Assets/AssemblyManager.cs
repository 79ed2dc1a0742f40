using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// Stands for a loader of code from bundles, but loads nothing: only the game's own code may run, whatever a server sends.
/// </summary>
public sealed partial class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    public IEnumerator LoadAssembly()
    {
        yield break;
    }
}
