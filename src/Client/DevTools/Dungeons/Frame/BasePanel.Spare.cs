namespace Vantor.DevTools.Dungeons;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class BasePanel
{
    /// <summary>Called in every frame, if the dungeon editor calls <see cref="DEView.Tick"/>.</summary>
    public virtual void OnTick()
    {
    }
}
