using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>The files with each channel's latest messages, named by the channel's key.</summary>
/// <param name="folder">Folder with the player's chat files.</param>
public sealed partial class FileHelper_ChatMsg(string folder) : FileHelperBase<ChatMessageData, FileHelper_ChatMsg>
{
    /// <summary>Maximum number of messages in a file.</summary>
    public const int maxMsgCount = 100;

    /// <summary>Reads the files of several channels, and passes all their messages to the callback in one list.</summary>
    public void ReadData(IEnumerable<string> channelKeys, ReadDoneDelegate done)
    {
        var paths = channelKeys.Select(key => Path.Combine(folder, key)).ToList();
        FileMgr.singleton.AddReadAction(() => done(folder, [.. paths.SelectMany(path => ReadFile(path) ?? [])]));
    }

    /// <summary>Returns the messages of the channel to which a file belongs; null if there is no such file.</summary>
    public override List<ChatMessageData>? ReadFile(string path) =>
        File.Exists(path) ? ChatFile.Read<ChatMessageData>(path).FindAll(message => message.channelKey == Path.GetFileName(path)) : null;

    /// <summary>Removes all messages from a channel's file.</summary>
    public void Empty(string channelKey) => FileMgr.singleton.AddWriteAction(() => ChatFile.Write<ChatMessageData>(Path.Combine(folder, channelKey), [], isCover: true));

    /// <param name="data">Messages of one channel.</param>
    /// <param name="isCover">Whether the messages replace those in the file. Otherwise they are appended.</param>
    public override void WriteFile(List<ChatMessageData> data, bool isCover)
    {
        if (data.Count > 0)
        {
            ChatFile.Write(Path.Combine(folder, data[0].channelKey), data, isCover);
        }
    }
}
