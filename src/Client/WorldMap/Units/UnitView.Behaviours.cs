namespace Vantor.Game.WorldMap;

/// <content>The part that plays behaviours, such as shots or a death.</content>
public abstract partial class UnitView
{
    /// <summary>The behaviours by their id. Those that have ended stay here until they are stopped or started again.</summary>
    private readonly Dictionary<int, BehavioursChain> currentBevChains = [];

    /// <summary>Starts a behaviour, or restarts it if it is running. Returns null if there is no such behaviour.</summary>
    /// <param name="bevId">Id of the behaviour.</param>
    /// <param name="setParameters">Sets the parameters that the behaviour's graph reads.</param>
    public BehavioursChain? StartBehavioursChain(int bevId, Action<BehavioursChain>? setParameters = null, Action? onFinish = null)
    {
        StopBehaviourChain(bevId);
        if (UnitBehaviourManager.singleton.GetBevChain(bevId) is not { } chain)
        {
            return null;
        }
        currentBevChains[bevId] = chain;
        chain.onFinish += onFinish;
        setParameters?.Invoke(chain);
        chain.Run(this);
        return chain;
    }

    /// <summary>Returns a behaviour that was started, even if it has ended; null if there is none or it was stopped.</summary>
    public BehavioursChain? GetChain(int bevId) => currentBevChains.GetValueOrDefault(bevId);

    public void StopBehaviourChain(int bevId)
    {
        if (currentBevChains.Remove(bevId, out var chain))
        {
            chain.Stop();
        }
    }

    /// <summary>Updates the positions of all effects that behaviours have created.</summary>
    protected void UpdateAllChains()
    {
        foreach (var chain in currentBevChains.Values)
        {
            chain.Update();
        }
    }

    private void StopAllBehaviourChains()
    {
        foreach (var chain in currentBevChains.Values)
        {
            chain.Stop();
        }
        currentBevChains.Clear();
    }
}
