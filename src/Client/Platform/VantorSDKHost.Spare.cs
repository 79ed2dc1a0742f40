using Vantor.SDK;

namespace Vantor.Sys;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class VantorSDKHost
{
    /// <summary>Queues an action; one is run per frame. Only for the main thread. Other threads use <see cref="VantorBehaviour.AddRunnable"/>.</summary>
    public void RunInMainThread(Action a) => m_q.Enqueue(a);
}
