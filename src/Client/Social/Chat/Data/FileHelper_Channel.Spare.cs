namespace Vantor.Sys.Chat.Data;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FileHelper_Channel
{
    /// <summary>Does nothing, because the channels are only written all together.</summary>
    public override void WriteFile(ChannelData_UI data)
    {
    }
}
