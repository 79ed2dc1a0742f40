namespace Vantor.Net.Msg.Base;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MsgOpt_Pool
{
    /// <summary>Releases all readers and writers of message heads.</summary>
    public void Clear()
    {
        lock (MsgOptCache)
        {
            foreach (var operation in MsgOptCache.Values)
            {
                operation.ReleaseInstance();
            }
            MsgOptCache.Clear();
        }
    }
}
