namespace Vantor.Sys.Chat.Data;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ChannelData_UI
{
    public override string ToString() => $"channelKey: {channelKey}  sortIndex: {sortIndex}  msgBlock: {isMsgBlock}";
}
