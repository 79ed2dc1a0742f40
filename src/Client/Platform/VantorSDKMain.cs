using GameUtils;

namespace Vantor.Sys;

/// <summary>Makes a place for the account SDK, which has to stand before the SDK can start.</summary>
public static class VantorSDKMain
{
    /// <summary>There is never more than one.</summary>
    public static VantorSDKHost Host => MonoSingletonCreator.FindGameObject("VantorSDK-Global", build: true, dontDestroy: true)!.GetOrAddComponent<VantorSDKHost>();

    /// <param name="initDelegate">Called when it stands.</param>
    public static void Init(Action? initDelegate) => Host.OnceStarted(initDelegate);
}
