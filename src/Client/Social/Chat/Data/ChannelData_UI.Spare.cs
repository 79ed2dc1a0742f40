namespace Vantor.Sys.Chat.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ChannelData_UI
{
    /// <summary>Does nothing, because channels have no text format.</summary>
    public override void SerializeData(TextWriter writer)
    {
    }

    public override void DeserializeData(TextReader reader)
    {
    }

    public override string ToString() => $"channelKey: {channelKey}  sortIndex: {sortIndex}  msgBlock: {isMsgBlock}";
}
