using GameUtils;
using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The account SDK's place in the scene, which no change of scene takes away.</summary>
internal static class VantorSDKMain
{
    public static VantorBehaviour Host => MonoSingletonCreator.FindGameObject("VantorSDK-Global", build: true, dontDestroy: true)!.GetOrAddComponent<VantorBehaviour>();
}
