using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>The file with the player's channels: their order, the muted channels, and the private chats.</summary>
/// <param name="folder">Folder with the player's chat files.</param>
public sealed partial class FileHelper_Channel(string folder) : FileHelperBase<ChannelData_UI, FileHelper_Channel>
{
    public const string fileName = "Channel";

    private readonly string _path = Path.Combine(folder, fileName);

    public void ReadData(ReadDoneDelegate done) => GetDataFromFile(_path, done);

    public override List<ChannelData_UI>? ReadFile(string path) => File.Exists(path) ? ChatFile.Read<ChannelData_UI>(path) : null;

    /// <param name="isCover">Not used: the file is always replaced, because the data contain all channels.</param>
    public override void WriteFile(List<ChannelData_UI> data, bool isCover) => ChatFile.Write(_path, data, isCover: true);
}
