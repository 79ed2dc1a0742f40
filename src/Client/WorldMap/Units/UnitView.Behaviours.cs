namespace Vantor.Game.WorldMap;

/// <content>What is played for the unit: shots, a death.</content>
public abstract partial class UnitView
{
    private readonly Dictionary<int, BehavioursChain> currentBevChains = [];

    /// <summary>Begins anew if it runs already. Null when there is no such behaviour.</summary>
    /// <param name="feed">Sets what the graph reads.</param>
    public BehavioursChain? StartBehavioursChain(int bevId, Action<BehavioursChain>? feed = null, Action? onFinish = null)
    {
        StopBehaviourChain(bevId);
        if (UnitBehaviourManager.singleton.GetBevChain(bevId) is not { } chain)
        {
            return null;
        }
        currentBevChains[bevId] = chain;
        chain.onFinish += onFinish;
        feed?.Invoke(chain);
        chain.Run(this);
        return chain;
    }

    public BehavioursChain? GetChain(int bevId) => currentBevChains.GetValueOrDefault(bevId);

    public void StopBehaviourChain(int bevId)
    {
        if (currentBevChains.Remove(bevId, out var chain))
        {
            chain.Stop();
        }
    }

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
