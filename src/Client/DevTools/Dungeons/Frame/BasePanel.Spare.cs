namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class BasePanel
{
    public virtual void OnTick()
    {
    }
}
