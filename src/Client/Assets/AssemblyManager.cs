using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// Would load newer code that a server offers, but deliberately loads nothing: the game only runs the code that it was built with.
/// </summary>
public sealed partial class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    /// <summary>Does nothing.</summary>
    public IEnumerator LoadAssembly()
    {
        yield break;
    }
}
