namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class BasePanel
{
    /// <summary>Called in every frame, if the dungeon editor calls <see cref="DEView.Tick"/>.</summary>
    public virtual void OnTick()
    {
    }
}
