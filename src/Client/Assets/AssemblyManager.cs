using System.Collections;

namespace Vantor.ABManager;

/// <summary>Deliberately loads no newer code: the game only runs the code that it was built with.</summary>
public sealed partial class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    /// <summary>Does nothing.</summary>
    public IEnumerator LoadAssembly()
    {
        yield break;
    }
}
