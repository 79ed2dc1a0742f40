using GameUtils;

namespace Vantor.Sys;

/// <summary>Creates the scene object for the account SDK. It must exist before the SDK can start.</summary>
public static class VantorSDKMain
{
    /// <summary>The component on which the account SDK runs, created at the first access.</summary>
    public static VantorSDKHost Host => MonoSingletonCreator.FindGameObject("VantorSDK-Global", build: true, dontDestroy: true)!.GetOrAddComponent<VantorSDKHost>();

    /// <param name="initDelegate">Called when the host has started.</param>
    public static void Init(Action? initDelegate) => Host.CallWhenStarted(initDelegate);
}
