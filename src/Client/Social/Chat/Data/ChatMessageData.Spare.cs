namespace Vantor.Sys.Chat.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ChatMessageData
{
    public long sendTime_Millisecond => sendTime * 1000;

    public override string ToString() => $"Msg ( channelKey : {channelKey} Sender: {senderId}  msgContent: {msgContent}  sendTime: {sendTime}  msgType: {msgType})";
}
