namespace Vantor.Sys.Chat.Data;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FileHelper_ChatMsg
{
    /// <summary>Adds a message at the end of its channel's file.</summary>
    public override void WriteFile(ChatMessageData data) => WriteFile([data], isCover: false);
}
