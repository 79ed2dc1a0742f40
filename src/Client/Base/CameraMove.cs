using System.Collections;
using Vantor.UI.Mgr;

namespace Vantor.Game.Map;

/// <summary>Moves the camera over a base, and the clouds between two views. So far there are no clouds.</summary>
public sealed class CameraMove : Component
{
    private const float _cloudSeconds = 1;

    /// <summary>On the main camera, made there when missing.</summary>
    public static CameraMove GetInstance() => Camera.Main!.Owner.GetOrAddComponent<CameraMove>();

    /// <summary>The next player's base is to be loaded.</summary>
    public bool isLoadingNextPlayer { get; private set; }

    public void ResearchFunction() => isLoadingNextPlayer = true;

    /// <summary>Closes the clouds, keeps touches away, and calls when the screen is covered.</summary>
    public void LoadingSet(Action? action, bool isBattle)
    {
        UIMgr.instance.SetBlocksRaycasts(false);
        StartRoutine(CallWhenCovered(action));
    }

    /// <summary>Opens the clouds.</summary>
    public void LoadingCloseWorld()
    {
    }

    private static IEnumerator CallWhenCovered(Action? action)
    {
        yield return Wait.Seconds(_cloudSeconds);
        action?.Invoke();
    }
}
