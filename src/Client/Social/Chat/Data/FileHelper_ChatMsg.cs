using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>The files with the latest messages, one for each channel, named by its key.</summary>
/// <param name="folder">Where the player's chat is kept.</param>
public sealed class FileHelper_ChatMsg(string folder) : FileHelperBase<ChatMessageData, FileHelper_ChatMsg>
{
    /// <summary>A file with more messages is written anew, with the latest ones.</summary>
    public const int maxMsgCount = 100;

    /// <summary>Reads the files of all these channels, and gives their messages together.</summary>
    public void ReadData(IEnumerable<string> channelKeys, ReadDoneDelegate done)
    {
        var paths = channelKeys.Select(key => Path.Combine(folder, key)).ToList();
        FileMgr.singleton.AddReadAction(() => done(folder, [.. paths.SelectMany(path => ReadFile(path) ?? [])]));
    }

    /// <summary>What a file holds of other channels than its own doesn't count.</summary>
    public override List<ChatMessageData>? ReadFile(string path) =>
        File.Exists(path) ? ChatFile.Read<ChatMessageData>(path).FindAll(message => message.channelKey == Path.GetFileName(path)) : null;

    public void Empty(string channelKey) => FileMgr.singleton.AddWriteAction(() => ChatFile.Write<ChatMessageData>(Path.Combine(folder, channelKey), [], isCover: true));

    /// <summary>Adds a message to its channel's file.</summary>
    public override void WriteFile(ChatMessageData data) => WriteFile([data], isCover: false);

    /// <param name="data">Messages of one channel.</param>
    public override void WriteFile(List<ChatMessageData> data, bool isCover)
    {
        if (data.Count > 0)
        {
            ChatFile.Write(Path.Combine(folder, data[0].channelKey), data, isCover);
        }
    }
}
