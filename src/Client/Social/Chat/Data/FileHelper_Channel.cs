using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>The file with the player's channels: their order, which ones are muted, and his private chats.</summary>
/// <param name="folder">Where the player's chat is kept.</param>
public sealed class FileHelper_Channel(string folder) : FileHelperBase<ChannelData_UI, FileHelper_Channel>
{
    public const string fileName = "Channel";

    private readonly string _path = Path.Combine(folder, fileName);

    public void ReadData(ReadDoneDelegate done) => GetDataFromFile(_path, done);

    public override List<ChannelData_UI>? ReadFile(string path) => File.Exists(path) ? ChatFile.Read<ChannelData_UI>(path) : null;

    /// <summary>Nothing: the channels are kept together, in their order.</summary>
    public override void WriteFile(ChannelData_UI data)
    {
    }

    public override void WriteFile(List<ChannelData_UI> data, bool isCover) => ChatFile.Write(_path, data, isCover: true);
}
