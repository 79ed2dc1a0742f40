namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UnitView
{
    /// <summary>Whether a behaviour is running.</summary>
    public bool ContainBevId(int bevId) => currentBevChains.ContainsKey(bevId);
}
