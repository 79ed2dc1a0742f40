namespace Vantor.Sys.Chat.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FileHelper_ChatMsg
{
    /// <summary>Adds a message at the end of its channel's file.</summary>
    public override void WriteFile(ChatMessageData data) => WriteFile([data], isCover: false);
}
