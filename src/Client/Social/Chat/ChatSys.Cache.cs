using Vantor.FileHelper;
using Vantor.Sys.Chat.Data;

namespace Vantor.Sys.Chat;

/// <content>Stores the channels and their latest messages in files of the player. Not in use, because nothing sets <see cref="isSave"/> yet.</content>
public sealed partial class ChatSys
{
    /// <summary>Seconds between two times when the chat is saved.</summary>
    private const int _saveInterval = 10;

    private FileHelper_Channel? _fileHelper_Channel;
    private FileHelper_ChatMsg? _fileHelper_Msg;
    private int _saveTimer;

    /// <summary>Keys of the channels whose messages were deleted, and must not be restored from files.</summary>
    private readonly HashSet<string> _deletedChannels = [];

    /// <summary>Whether the chat is stored in files. Must be set before <see cref="InitData"/>, but nothing does so yet.</summary>
    public bool isSave { get; set; }

    /// <summary>Writes all changes to the files.</summary>
    public void Save()
    {
        if (!isSave || _fileHelper_Channel == null || _fileHelper_Msg == null)
        {
            return;
        }
        for (var i = 0; i < channelList_UI.Count; i++)
        {
            var channel = channelList_UI[i];
            channel.sortIndex = i;
            if (channel.isDirty && IsStored(channel))
            {
                // If the channel has too many messages, the latest ones replace the content of its file.
                var replacesFile = channel.msgList.Count > FileHelper_ChatMsg.maxMsgCount;
                _fileHelper_Msg.SaveData([.. replacesFile ? channel.msgList.TakeLast(FileHelper_ChatMsg.maxMsgCount) : channel.saveCacheList], isCover: replacesFile);
            }
            channel.saveCacheList.Clear();
        }
        // The channels are copied, because the file is written in the background.
        _fileHelper_Channel.SaveData(
            [.. channelList_UI.Select(static channel => new ChannelData_UI(channel.channelData, channel.isMsgBlock) { sortIndex = channel.sortIndex })], isCover: true);
    }

    /// <summary>Writes all changes to the player's files, and closes them.</summary>
    private void CloseFiles()
    {
        if (_fileHelper_Channel != null)
        {
            Save();
            FileMgr.singleton.Dispose();
            _fileHelper_Channel = null;
            _fileHelper_Msg = null;
        }
    }

    /// <summary>Whether a channel's messages are stored. The server sends those of the world and the guild again.</summary>
    private static bool IsStored(ChannelData_UI channel) => (ChannelType)channel.channelType is not (ChannelType.World or ChannelType.Guild);

    /// <summary>Deletes the stored messages of a channel. Otherwise they would come back at the next start.</summary>
    private void DeleteStoredMessages(ChannelData_UI channel)
    {
        if (IsStored(channel))
        {
            _deletedChannels.Add(channel.channelKey);
            _fileHelper_Msg?.Empty(channel.channelKey);
        }
    }

    private void SaveRegularly()
    {
        if (isSave && ++_saveTimer >= _saveInterval)
        {
            _saveTimer = 0;
            Save();
        }
    }

    private void ReadSavedChat()
    {
        if (!isSave)
        {
            return;
        }
        var folder = Path.Combine(FileMgr.singleton.rootPath, "Chat");
        var channels = _fileHelper_Channel = new FileHelper_Channel(folder);
        _fileHelper_Msg = new FileHelper_ChatMsg(folder);
        channels.ReadData((_, records) => MainThread.Post(() =>
        {
            if (records != null && channels == _fileHelper_Channel) // not if the files were closed in the meantime
            {
                RestoreChannels(records);
            }
        }));
    }

    /// <summary>Restores the order of the channels, the muted channels, and the private chats.</summary>
    private void RestoreChannels(List<ChannelData_UI> records)
    {
        var index = 0;
        foreach (var record in records.Where(static record => IsKnown(record.channelType)).OrderBy(static record => record.sortIndex))
        {
            AddChannel(record.channelType, record.channelUserId, record.channelName, record.faceId);
            var channel = GetChannelData_UI(record.channelType, record.channelUserId)!;
            channel.SetBlockState(record.isMsgBlock);
            Move(channel, Math.Min(index++, channelList_UI.Count - 1));
        }
        var messages = _fileHelper_Msg!;
        messages.ReadData(channelList_UI.Where(IsStored).Select(static channel => channel.channelKey), (_, found) => MainThread.Post(() =>
        {
            if (messages == _fileHelper_Msg) // not if the files were closed in the meantime
            {
                RestoreMessages(found!);
            }
        }));
    }

    /// <summary>Inserts the stored messages before those that have arrived since the login. Messages that the server has sent again are kept only once.</summary>
    private void RestoreMessages(List<ChatMessageData> found)
    {
        foreach (var channel in channelList_UI.Where(channel => !_deletedChannels.Contains(channel.channelKey)))
        {
            var stored = found.FindAll(message => message.channelKey == channel.channelKey);
            var storedIdentities = stored.Select(GetIdentity).ToHashSet();
            channel.saveCacheList.RemoveAll(message => storedIdentities.Contains(GetIdentity(message)));
            var known = channel.msgList.Select(GetIdentity).ToHashSet();
            channel.msgList.InsertRange(0, stored.FindAll(message => known.Add(GetIdentity(message))));
            channel.RebuildRows();
        }
    }

    /// <summary>Whether a private message from the server was already read from a file.</summary>
    private bool IsAlreadyStored(ChatMessageData message) => isSave && message.channelType == (int)ChannelType.PrivateChat
        && GetChannelData_UI(message.channelType, message.targetId)?.msgList.Exists(known => GetIdentity(known) == GetIdentity(message)) == true;

    /// <summary>Returns what two copies of a message have in common: sender, time and text.</summary>
    private static (ulong, long, string) GetIdentity(ChatMessageData message) => (message.senderId, message.sendTime, message.msgContent);
}
