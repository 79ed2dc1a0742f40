using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The scene component that the account SDK runs on. It stays when the scene changes.</summary>
public sealed partial class VantorSDKHost : VantorBehaviour
{
    /// <summary>Actions that <see cref="RunInMainThread"/> has added. One of them is run in each frame.</summary>
    private readonly Queue<Action> m_q = [];

    /// <summary>Called when the component starts, in its first frame.</summary>
    private Action? sInitDelegate;

    /// <summary>Whether the component has started.</summary>
    private bool sHasInit;

    /// <summary>Calls the action at the component's first frame, or at once if the component has already started.</summary>
    internal void CallWhenStarted(Action? action)
    {
        if (sHasInit)
        {
            action?.Invoke();
            return;
        }
        sInitDelegate += action;
    }

    protected override void Started()
    {
        base.Started();
        Log.Info("VantorSDKHost Start");
        sHasInit = true;
        sInitDelegate?.Invoke();
    }

    protected override void Frame()
    {
        base.Frame();
        if (m_q.TryDequeue(out var action))
        {
            action();
        }
    }

    protected override void Deactivated() => Log.Info("VantorSDKHost OnDisable");

    protected override void Destroyed() => Log.Info("VantorSDKHost OnDestroy");
}
