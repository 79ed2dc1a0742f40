using Vantor.SDK;

namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class VantorSDKHost
{
    /// <summary>Queues an action; one is run per frame. Only for the main thread. Other threads use <see cref="VantorBehaviour.AddRunnable"/>.</summary>
    public void RunInMainThread(Action a) => m_q.Enqueue(a);
}
