using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// A set of bundles may hold a module of code. It is never run: the game's own code is the only code there is, whatever a
/// server sends.
/// </summary>
public sealed partial class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    public IEnumerator LoadAssembly()
    {
        yield break;
    }
}
