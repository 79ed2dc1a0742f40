namespace Vantor.Net.Msg.Base;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MsgOpt_Pool
{
    /// <summary>Releases all packet serialisers.</summary>
    public void Clear()
    {
        lock (MsgOptCache)
        {
            foreach (var serialiser in MsgOptCache.Values)
            {
                serialiser.ReleaseInstance();
            }
            MsgOptCache.Clear();
        }
    }
}
