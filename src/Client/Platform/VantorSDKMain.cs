using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The account SDK's place in the scene, which no change of scene takes away.</summary>
internal static class VantorSDKMain
{
    private const string _name = "VantorSDK-Global";

    public static VantorBehaviour Host
    {
        get
        {
            var known = Scene.Find(_name);
            return known != null ? known.GetComponent<VantorBehaviour>()! : new SceneObject(_name) { IsPersistent = true }.AddComponent<VantorBehaviour>();
        }
    }
}
