namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class UnitView
{
    /// <summary>This behaviour runs.</summary>
    public bool ContainBevId(int bevId) => currentBevChains.ContainsKey(bevId);
}
