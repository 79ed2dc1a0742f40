using Vantor.SDK;

namespace Vantor.Sys;

/// <summary>The account SDK's place in the scene, which no change of scene takes away.</summary>
public sealed class VantorSDKHost : VantorBehaviour
{
    private readonly Queue<Action> m_q = [];
    private Action? sInitDelegate;
    private bool sHasInit;

    /// <summary>One action a frame, the oldest first. For the main thread: others have <see cref="VantorBehaviour.AddRunnable"/>.</summary>
    public void RunInMainThread(Action a) => m_q.Enqueue(a);

    /// <summary>At its first frame, or now if that is over.</summary>
    internal void OnceStarted(Action? action)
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
