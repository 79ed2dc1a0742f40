namespace Vantor.DevTools.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class SkillGraphRunner
{
    /// <summary>
    /// Whether the graph has started and wasn't stopped yet. Stays true during a pause. Without an end node, the graph runs until it is stopped.
    /// </summary>
    public bool isRunning => graph?.isRunning == true;

    public bool isPaused => graph?.isPaused == true;

    /// <summary>Seconds since the start, without pauses.</summary>
    public float elapsedTime => graph?.elapsedTime ?? 0;

    /// <param name="callback">Called once, when the behaviour has ended or was stopped. The argument is whether it counts as completed.</param>
    public void SwitchBehaviour(BevFlowScript next, Action<bool>? callback = null)
    {
        StopBehaviour();
        graph = next;
        StartBehaviour(callback);
    }

    public void RestartBehaviour()
    {
        StopBehaviour();
        StartBehaviour();
    }
}
