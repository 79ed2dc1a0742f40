using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>A channel as the chat shows it.</summary>
public sealed partial class ChannelData_UI : FileDataBase
{
    /// <summary>Seconds after which the time is shown again between the messages.</summary>
    private const int _timeRowInterval = 600;

    private int _noticeNum;

    /// <summary>Time that was last shown between the messages, in seconds of the server clock.</summary>
    private long lastShowTime;

    /// <summary>Creates an empty channel, to be read from a file.</summary>
    public ChannelData_UI()
        : this(new ChannelData(channelType: 0, channelUserId: 0, channelName: "", faceId: ""), isMsgBlock: false)
    {
    }

    public ChannelData_UI(ChannelData channelData, bool isMsgBlock)
    {
        this.channelData = channelData;
        this.isMsgBlock = isMsgBlock;
    }

    public ChannelData channelData { get; private set; }

    /// <summary>Index in the list of channels when the list was saved.</summary>
    public int sortIndex { get; set; }

    /// <summary>Whether the player has muted the channel.</summary>
    public bool isMsgBlock { get; private set; }

    /// <summary>Number of unread messages; 0 while the channel is muted.</summary>
    public int noticeNum { get => _noticeNum; set => _noticeNum = isMsgBlock ? 0 : value; }

    /// <summary>Messages that haven't been written to the channel's file yet.</summary>
    public List<ChatMessageData> saveCacheList { get; } = [];

    /// <summary>Whether the channel has messages that aren't in its file yet.</summary>
    public bool isDirty => saveCacheList.Count > 0;

    /// <summary>The rows of the conversation.</summary>
    public List<ChatMsgItemData> msgList_UI { get; } = [];

    public int channelType => channelData.channelType;

    /// <inheritdoc cref="ChannelData.channelUserId"/>
    public ulong channelUserId => channelData.channelUserId;

    /// <inheritdoc cref="ChannelData.channelName"/>
    public string channelName => channelData.channelName;

    /// <inheritdoc cref="ChannelData.faceId"/>
    public string faceId => channelData.faceId;

    public string channelKey => channelData.channelKey;

    public List<ChatMessageData> msgList => channelData.msgList;

    public ChatMessageData? GetLatelyMsg() => msgList.Count > 0 ? msgList[^1] : null;

    /// <summary>Adds a row for a message. If no time was shown for a while, a row with the message's time comes first.</summary>
    public void AddRow(ChatMessageData message)
    {
        if (message.sendTime > lastShowTime + _timeRowInterval)
        {
            lastShowTime = message.sendTime;
            msgList_UI.Add(new ChatMsgItemData(ChatMsgItemType.Time, data: null, message.sendTime));
        }
        msgList_UI.Add(new ChatMsgItemData(ChatMsgItemType.Msg, message, time: 0));
    }

    /// <summary>Creates all rows again. To be called after messages were inserted or deleted.</summary>
    public void RebuildRows()
    {
        msgList_UI.Clear();
        lastShowTime = 0;
        msgList.ForEach(AddRow);
    }

    /// <summary>Mutes or unmutes the channel, without saving this.</summary>
    public void SetBlockState(bool isBlocked) => isMsgBlock = isBlocked;

    public override void SerializeData(BinaryWriter writer)
    {
        writer.Write(sortIndex);
        writer.Write(isMsgBlock);
        writer.Write(channelType);
        writer.Write(channelUserId);
        ChatFile.WriteText(writer, channelName);
        ChatFile.WriteText(writer, faceId);
    }

    public override void DeserializeData(BinaryReader reader)
    {
        sortIndex = reader.ReadInt32();
        isMsgBlock = reader.ReadBoolean();
        channelData = new ChannelData(reader.ReadInt32(), reader.ReadUInt64(), ChatFile.ReadText(reader), ChatFile.ReadText(reader));
    }
}
