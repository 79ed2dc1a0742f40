namespace Vantor.Sys.Chat.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FileHelper_Channel
{
    /// <summary>Does nothing, because the channels are only written all together.</summary>
    public override void WriteFile(ChannelData_UI data)
    {
    }
}
